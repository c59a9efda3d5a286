import { Vec4 } from '../../../engine';
import type { RenderStateValues } from '../../files/material-file';
import { Shader } from '../shaders/shader';
import type { Texture } from '../textures';
import { ShaderValues } from './shader-values';

/** Also what a pass draws with that does not ask for the material's. */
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
 * Values and settings for one shader. Renderers share the object of a file; a renderer's own copy goes on drawing
 * together with it as long as the two differ in the shader's look only.
 */
export class Material {
  readonly id = ++lastId;
  name = '';
  /** Fixed by the material's file or class; write through `setState`. */
  readonly state: Readonly<RenderStateValues> = { ...DEFAULT_STATE };
  readonly values = new ShaderValues();

  private readonly defineNames = new Set<string>();
  private shaderOf = '';
  private shader: Shader | undefined;
  /** One more with each change outside the look. */
  private changes = 0;
  /** One more with each change that needs another program or other settings. */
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

  /** The material whose draw this one joins: its origin, or itself. */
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
  /** The stored vector. The caller may write into it, so a copy that hands one out draws by itself. */
  getVector(name: string): Vec4 | null {
    if (this.origin) this.touch(name);
    return this.values.getVector(name);
  }
  /** Copies the numbers into the stored vector; missing ones are 0. */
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
    // A material of another class keeps its own, takes the values over and draws by itself.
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

  /** Called on a fresh copy: a class may settle values that it never takes over. */
  clonePost?(): void;

  private touch(name: string): void {
    if (!this.shader?.hasInLook(name)) this.changes++;
  }

  private touchSetup(): void {
    this.changes++;
    this.setups++;
  }
}
