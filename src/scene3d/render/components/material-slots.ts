import type { Material } from '../materials/material';

interface OwnCopy {
  slots: MaterialSlots;
  shared: Material;
}

/** For each material that is a renderer's own copy: the slots of that renderer, and the original material. */
const copies = new WeakMap<Material, OwnCopy>();

/** The materials of a renderer by sub-mesh. */
export class MaterialSlots {
  /** Materials in the order of the sub-meshes. Changes create a new array, as callers may restore the old one. */
  list: Material[] = [];

  /** Replaces the first `count` materials by copies for this renderer only. Existing copies are kept. */
  own(count = this.list.length): Material[] {
    if (!this.list.every((material, i) => i >= count || this.isOwn(material))) {
      this.list = this.list.map((material, i) =>
        i >= count || this.isOwn(material) ? material : this.copy(material),
      );
    }
    return this.list;
  }

  /** Returns the materials for a clone of the renderer: the originals in place of its own copies. */
  shared(): Material[] {
    return this.list.map((material) => (this.isOwn(material) ? copies.get(material)!.shared : material));
  }

  private isOwn(material: Material): boolean {
    return copies.get(material)?.slots === this;
  }

  private copy(shared: Material): Material {
    const copy = shared.clone();
    copy.name = `${shared.name}(Instance)`;
    copies.set(copy, { slots: this, shared });
    return copy;
  }
}
