import { Vec3 } from '../../engine';
import type { FileContext } from '../files/build-hierarchy';
import type { NodeProps, SceneProps } from '../files/hierarchy-file';
import type { Drawable } from '../render/drawable';
import type { Material } from '../render/materials/material';
import type { Component } from './component';
import { Node3D } from './node';
import { RunList } from './run-list';

export interface Animated {
  advance(seconds: number): void;
}

/** Root of a 3D scene. Its own transform stays as it is made: the origin. */
export class Scene3D extends Node3D {
  /** Enabled components of active nodes, in the order in which they were enabled. */
  readonly scripts = new RunList<Component>();
  /** What moves by itself after the scripts: the figures' animators. */
  readonly animators = new RunList<Animated>();
  /** Renderers and particle emitters that stand in the scene. */
  readonly drawables = new RunList<Drawable>();
  /** Seconds that the scene has run. */
  time = 0;

  ambientColor = new Vec3(0.5, 0.5, 0.5);
  fog = false;
  fogColor = new Vec3(0.5, 0.5, 0.5);
  fogStart = 0;
  /** Distance from the first trace of fog to full fog. */
  fogRange = 300;
  /** 1: evenly over the range; 2: by density; 3: by the square of distance times density. */
  fogCurve = 1;
  fogDensity = 0.01;
  /** Height on which figures throw their shadows; none in a scene without ground. */
  ground: number | null = null;
  /** Drawn by cameras that clear with the sky and have none of their own. */
  skyMaterial: Material | null = null;

  private live = true;

  constructor() {
    super();
    this.updateActivation();
  }

  /** Only a live scene has active nodes. Scenes made from a file wait for the stage to show them. */
  get running(): boolean {
    return this.live;
  }
  set running(on: boolean) {
    this.live = on;
    this.updateActivation();
  }

  override get scene(): this {
    return this;
  }

  /** Takes a component out of every list. Its node may have left the scene already. */
  release(component: Component): void {
    const lists: RunList<object>[] = [this.scripts, this.animators, this.drawables];
    for (const list of lists) list.remove(component);
  }

  runScripts(): void {
    this.scripts.forEach(update);
  }

  runAnimators(seconds: number): void {
    step = seconds;
    this.animators.forEach(advance);
  }

  /** After the updates of every behaviour. */
  runLateScripts(): void {
    this.scripts.forEach(lateUpdate);
  }

  override readProps(props: NodeProps & Partial<SceneProps>, file: FileContext): void {
    super.readProps(props, file);
    if (props.ambientColor) this.ambientColor.fromArray(props.ambientColor);
    this.ground = props.ground ?? null;
    this.skyMaterial = file.resource(props.sky) as Material | null;
  }

  protected override get reachable(): boolean {
    return this.live;
  }
}

function update(script: Component): void {
  if (script.begin()) script.onUpdate?.();
}

function lateUpdate(script: Component): void {
  if (script.begin()) script.onLateUpdate?.();
}

let step = 0;
function advance(animated: Animated): void {
  animated.advance(step);
}
