import type { Material } from '../materials/material';

interface OwnCopy {
  slots: MaterialSlots;
  shared: Material;
}

/** Which renderer a copy was made for, and from what. */
const copies = new WeakMap<Material, OwnCopy>();

/** The materials of a renderer by sub-mesh. */
export class MaterialSlots {
  /** Replaced, never changed in place: behaviours keep an earlier list to put it back. */
  list: Material[] = [];

  /** Copies in the first `count` slots; one that was made here before stays, wherever it has been meanwhile. */
  own(count = this.list.length): Material[] {
    if (!this.list.every((material, i) => i >= count || this.isOwn(material))) {
      this.list = this.list.map((material, i) =>
        i >= count || this.isOwn(material) ? material : this.copy(material),
      );
    }
    return this.list;
  }

  /** For a clone of the renderer: it starts with the shared objects again. */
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
