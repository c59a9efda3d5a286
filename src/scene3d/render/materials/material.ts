import { Vec4 } from '../../../engine';
import type { RenderStateValues } from '../../files/material-file';
import { Shader } from '../shaders/shader';
import type { Texture } from '../textures';
import { ShaderValues } from './shader-values';

/** Render settings of a new material, also used by passes for settings that they don't take from their material. */
export const DEFAULT_STATE: Readonly<RenderStateValues> = {
  renderQueue: 2000,
  cull: 2,
  blend: 0,
  blendSrc: 1,
  blendDst: 0,
  depthTest: 515,
  depthWrite: true,
  alphaTest: false,
};

let lastId = 0;

/**
 * Values and render settings for one shader, shared by all renderers with the same material file. A renderer's own copy
 * is drawn in the original's batch as long as both differ only in per-instance values (`Shader.look`).
 */
export class Material {
  readonly id = ++lastId;
  name = '';
  /** Set by the material's file or class; change it with `setState`. */
  readonly state: Readonly<RenderStateValues> = { ...DEFAULT_STATE };
  readonly values = new ShaderValues();

  private readonly defineNames = new Set<string>();
  private shaderOf = '';
  private shader: Shader | undefined;
  /** Counts all changes except those to per-instance values. */
  private changes = 0;
  /** Counts the changes that need another shader variant or other render settings. */
  private setups = 0;
  private origin: Material | null = null;
  private originChanges = 0;

  get shaderName(): string {
    return this.shaderOf;
  }
  setShaderName(name: string): void {
    this.shaderOf = name;
    this.shader = Shader.find(name);
    this.touchSetup();
  }

  get setupVersion(): number {
    return this.setups;
  }

  /** Material whose batch is used: the original, if this copy differs only in per-instance values, else this one. */
  get drawnAs(): Material {
    const { origin } = this;
    return origin && this.changes === 0 && origin.changes === this.originChanges ? origin : this;
  }

  setState(state: Partial<RenderStateValues>): void {
    Object.assign(this.state, state);
    this.touchSetup();
  }

  get defines(): Iterable<string> {
    return this.defineNames;
  }
  hasDefine(name: string): boolean {
    return this.defineNames.has(name);
  }
  setDefine(name: string, on: boolean): void {
    if (on === this.defineNames.has(name)) return;
    if (on) this.defineNames.add(name);
    else this.defineNames.delete(name);
    if (!this.shader?.hasInLook(name)) this.touchSetup();
  }

  setNumber(name: string, value: number): void {
    this.values.set(name, value);
    this.touch(name);
  }
  setTexture(name: string, texture: Texture | null): void {
    this.values.set(name, texture);
    this.touch(name);
  }
  /** Returns the stored vector itself. As callers may write to it, a copied material counts as changed from now on. */
  getVector(name: string): Vec4 | null {
    if (this.origin) this.touch(name);
    return this.values.getVector(name);
  }
  /** Copies the numbers into the stored vector; missing ones become 0. */
  setVector(name: string, value: Vec4 | ArrayLike<number>): void {
    let stored = this.values.getVector(name);
    if (!stored) {
      stored = new Vec4();
      this.values.set(name, stored);
    }
    if (value instanceof Vec4) value.cloneTo(stored);
    else stored.setValue(value[0] ?? 0, value[1] ?? 0, value[2] ?? 0, value[3] ?? 0);
    this.touch(name);
  }

  clone(): this {
    const copy = new (this.constructor as new () => this)();
    this.cloneTo(copy);
    return copy;
  }

  cloneTo(other: Material): void {
    other.name = this.name;
    // If `other` already has another shader, it gets no `origin`, as such materials can't share a batch.
    if (!other.shaderOf) other.setShaderName(this.shaderOf);
    const origin = other.shaderOf === this.shaderOf ? this.drawnAs : null;
    other.values.copyFrom(this.values);
    other.defineNames.clear();
    for (const name of this.defineNames) other.defineNames.add(name);
    other.setState(this.state);
    other.origin = origin;
    other.originChanges = origin?.changes ?? 0;
    other.changes = 0;
    other.clonePost?.();
  }

  /** Called on a new copy, so that its class can reset values that must not be copied. */
  clonePost?(): void;

  private touch(name: string): void {
    if (!this.shader?.hasInLook(name)) this.changes++;
  }

  private touchSetup(): void {
    this.changes++;
    this.setups++;
  }
}
