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

/** Root of a 3D scene. Its own transform always stays at the origin. */
export class Scene3D extends Node3D {
  /** Enabled components of active nodes, in the order in which they were enabled. */
  readonly scripts = new RunList<Component>();
  /** Animators, particle emitters and other objects that advance with time. They run after the scripts. */
  readonly animators = new RunList<Animated>();
  /** Renderers and particle emitters in the scene. */
  readonly drawables = new RunList<Drawable>();
  /** Seconds that the scene has been running. */
  time = 0;

  ambientColor = new Vec3(0.5, 0.5, 0.5);
  fog = false;
  fogColor = new Vec3(0.5, 0.5, 0.5);
  fogStart = 0;
  /** Distance over which the fog grows from none to full. */
  fogRange = 300;
  /** How fog grows with distance: 1 linear over `fogRange`, 2 exponential, 3 exponential squared (by `fogDensity`). */
  fogCurve = 1;
  fogDensity = 0.01;
  /** Height of the ground on which figures cast their shadows; null for no ground and no shadows. */
  ground: number | null = null;
  /** Sky for cameras without a `skyMaterial` of their own. */
  skyMaterial: Material | null = null;

  private live = true;

  constructor() {
    super();
    this.updateActivation();
  }

  /** Nodes are only active while their scene is running. Scenes made from a file start when they are shown. */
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

  /** Removes a component from all lists of the scene. */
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

  /** Runs the late updates. Must be called after `runScripts`. */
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
