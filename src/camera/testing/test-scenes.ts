import { node } from '../../content/kit/tree';
import { sceneTree } from '../../content/scenes/scene-tree';
import { STAGES } from '../../content/scenes/stages';
import { clock, Quat, Vec3 } from '../../engine';
import * as W from '../../framework';
import { buildHierarchy, type Camera, type ComponentRecord, Node3D, type Scene3D } from '../../scene3d';
import { CameraBrain } from '../brain/camera-brain';
import '../component-types';
import { RigCore } from '../core/rig-core';
import { VirtualCamera } from '../virtual-camera/virtual-camera';

/** Scene ids of the game modes. */
const MODES = { home: 30000, war: 40000, tower: 60000 } as const;

export type Mode = keyof typeof MODES;

export const stageOf = (mode: Mode) => STAGES.find(({ id }) => id === MODES[mode])!;

/** A running mode scene that a test advances frame by frame. */
export class TestScene {
  readonly scene: Scene3D;
  readonly camera: Camera;
  readonly brain: CameraBrain;
  readonly target = new Node3D();
  private time = clock.now;

  constructor(mode: Mode) {
    RigCore.__i();
    // The sky is left out: tests don't draw anything.
    this.scene = buildHierarchy(sceneTree('', { ...stageOf(mode), sky: undefined })) as Scene3D;
    this.scene.addChild(this.target);
    this.camera = this.scene.getChildByName('Main Camera') as Camera;
    this.brain = this.camera.getComponent(CameraBrain)!;
    clock.wallClock = () => this.time;
    this.scene.running = true;
  }

  virtual(index: number): VirtualCamera {
    return this.scene.getChildByName('CM')!.getChildAt(index).getComponent(VirtualCamera)!;
  }

  /** Adds a virtual camera with stages from records like those in scene files. The view cuts to it without a blend. */
  addShot(...stages: (ComponentRecord & Record<string, unknown>)[]): VirtualCamera {
    const pipeline = node('cm', { components: [{ type: 'CiPi' }, ...stages] });
    const shot = buildHierarchy(node('shot', { components: [{ type: 'CiVC' }] }, [pipeline]));
    this.brain.m_DefaultBlend.m_Time = 0;
    return this.scene.addChild(shot).getComponent(VirtualCamera)!;
  }

  /** Switches to a camera as the game modes do: turns all other cameras' nodes off, and its own off and on again. */
  show(index: number, seconds: number, follow: Node3D | null = this.target): void {
    this.scene.getChildByName('CM')!.children.forEach((node, i) => {
      if (i !== index) node.active = false;
      else {
        this.brain.m_DefaultBlend.m_Time = seconds;
        node.getComponent(VirtualCamera)!.Follow = follow;
        node.active = false;
        node.active = true;
      }
    });
  }

  /** Runs one frame. `move` is called before the cameras are updated, to move nodes as the game would. */
  frame(milliseconds = 20, move?: () => void): void {
    this.time += milliseconds;
    clock.begin();
    W.FPS.lc++;
    W.FPS.pushFPS();
    move?.();
    this.scene.runScripts();
    this.scene.runLateScripts();
  }

  frames(count: number, milliseconds = 20): void {
    for (let i = 0; i < count; i++) this.frame(milliseconds);
  }

  get place(): number[] {
    const { x, y, z } = this.camera.transform.position;
    return [x, y, z];
  }

  /** Position of the node on the screen, as fractions from the left and the top. */
  seen(node = this.target): number[] {
    const { aspect, orthographic, transform } = this.camera;
    const point = new Vec3();
    const view = new Quat();
    Quat.invert(transform.rotation, view);
    Vec3.subtract(node.transform.position, transform.position, point);
    Vec3.transformQuat(point, view, point);
    const half = orthographic ? this.camera.flatHalf(aspect) : -point.z * this.camera.slope(aspect);
    const height = 2 * half;
    return [0.5 + point.x / (height * aspect), 0.5 - point.y / height];
  }

  /** Destroys the scene with its cameras, and resets `ForcedDeltaTime`. */
  close(): void {
    RigCore.ForcedDeltaTime = -1;
    this.scene.destroy();
  }
}
