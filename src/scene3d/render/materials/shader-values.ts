import type { Vec4 } from '../../../engine';
import type { Texture } from '../textures';

type ShaderValue = number | Vec4 | Texture | Float32Array | null;

/** Uniform object that the graphics library reads: writing `value` is enough to update the uniform. */
interface ValueBox {
  value: ShaderValue;
}

/** Uniform values of a material, by name. */
export class ShaderValues {
  private readonly boxes = new Map<string, ValueBox>();

  box(name: string): ValueBox {
    let box = this.boxes.get(name);
    if (!box) {
      box = { value: null };
      this.boxes.set(name, box);
    }
    return box;
  }

  getNumber(name: string): number | null {
    const value = this.boxes.get(name)?.value;
    return typeof value === 'number' ? value : null;
  }

  /** Returns the stored vector itself; callers may change it in place. */
  getVector(name: string): Vec4 | null {
    const value = this.boxes.get(name)?.value;
    return value && typeof value === 'object' && 'w' in value ? value : null;
  }

  getTexture(name: string): Texture | null {
    const value = this.boxes.get(name)?.value;
    return value && typeof value === 'object' && 'isTexture' in value ? value : null;
  }

  textures(): Texture[] {
    return [...this.boxes.keys()].map((name) => this.getTexture(name)).filter((found) => found !== null);
  }

  set(name: string, value: ShaderValue): void {
    this.box(name).value = value;
  }

  /** Takes over all values of another material. Vectors are copied, textures are shared. */
  copyFrom(other: ShaderValues): void {
    for (const [name, { value }] of other.boxes) {
      this.set(name, value && typeof value === 'object' && 'w' in value ? value.clone() : value);
    }
  }
}
