import { classes, clock, loader, removeFrom } from '../engine';
import { DisplayNode } from './display-node';
import { stage } from './stage';

/** Contents of a scene file: panels that fill the scene except for the given margins. */
export interface SceneView {
  type: string;
  props: {
    width?: number;
    height?: number;
    /** Registered name of the scene's class. */
    runtime?: string;
    /** Field of the scene that the panel is assigned to. */
    var?: string;
    left?: number;
    top?: number;
    right?: number;
    bottom?: number;
  };
  child?: SceneView[];
}

/** The 2D part of a game mode, drawn behind the 3D scene. Closing it destroys it. */
export class Scene2D extends DisplayNode {
  /** All scenes that aren't destroyed, oldest first. */
  static readonly living: readonly Scene2D[] = [];
  url = '';

  constructor() {
    super();
    (Scene2D.living as Scene2D[]).push(this);
    stage.on('resize', this, this.fillStage);
    this.fillStage();
  }

  /** Called by every `open`, even if the scene is open already. */
  onOpened(_param?: unknown): void {}
  onDisable(): void {}

  open(closeOthers = true, param?: unknown): void {
    if (closeOthers) for (const other of [...Scene2D.living]) if (other !== this) other.close();
    stage.behind.addChild(this);
    this.onOpened(param);
  }

  close(): void {
    if (this.destroyed) return;
    if (this.parent) this.onDisable();
    this.destroy();
  }

  override destroy(): void {
    removeFrom(Scene2D.living as Scene2D[], this);
    stage.offOwner(this);
    clock.clearAll(this);
    super.destroy();
  }

  /** Creates the panels of a scene file. */
  createView(view: SceneView): void {
    for (const { props, child } of view.child ?? []) {
      const panel = this.addChild(new Panel(props));
      if (props.var) {
        panel.name = props.var;
        Object.assign(this, { [props.var]: panel });
      }
      if (child) throw new Error(`Panel ${panel.name} of ${this.url}: panels hold nothing`);
    }
  }

  protected override resized(): void {
    for (const child of this.children) if (child instanceof Panel) child.fillParent();
  }

  private fillStage(): void {
    this.setSize(stage.width, stage.height);
  }
}

class Panel extends DisplayNode {
  constructor(private readonly edges: SceneView['props']) {
    super();
  }

  fillParent(): void {
    const { left = 0, top = 0, right = 0, bottom = 0 } = this.edges;
    this.x = left;
    this.y = top;
    if (this.parent) this.setSize(this.parent.width - left - right, this.parent.height - top - bottom);
  }
}

/** Creates a scene from its file without opening it. Passes null if the file can't be loaded. */
export function loadScene(url: string, done: (scene: Scene2D | null) => void): void {
  loader.load(
    url,
    (content) => {
      const view = content as SceneView | null;
      if (!view) return done(null);
      const type = (classes.find(view.props.runtime ?? '') ?? Scene2D) as new () => Scene2D;
      const scene = new type();
      scene.url = url;
      scene.createView(view);
      done(scene);
    },
    undefined,
    'json',
  );
}
