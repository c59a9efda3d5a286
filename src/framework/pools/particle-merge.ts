import { Component, type Node3D, ParticleEmitter } from '../../scene3d';

/** Component on a particle effect's original, which never plays itself. Counts the copies in use. */
export class MergeRoot extends Component {
  override readonly keep = true;
  /** Planned number of copies. There may be more. */
  capacity = 100;
  /** Number of copies that are in a scene. */
  _showCount = 0;

  override _cloneTo(other: MergeRoot): void {
    other.capacity = this.capacity;
  }
}

/** Component on a copy of a particle effect. The original (`root`) is in the scene as long as any copy is. */
class MergedCopy extends Component {
  override readonly keep = true;
  root: Node3D | null = null;

  override onEnable(): void {
    const { root } = this;
    if (!root) return;
    root.getComponent(MergeRoot)!._showCount++;
    const { scene } = this.owner;
    if (root.parent !== scene) scene?.addChild(root);
  }
  override onDisable(): void {
    if (this.root && --this.root.getComponent(MergeRoot)!._showCount === 0) this.root.removeSelf();
  }
}

/**
 * Makes copies of a particle effect that refer to one original, which only counts them. Nothing is merged here: the
 * renderer batches equal emitters by itself.
 */
export class ParticleMerge {
  /** True if pools provide particle effects as copies that refer to one original. */
  static isOn = false;

  static initMerge(): void {
    ParticleMerge.isOn = true;
  }

  /** Makes an effect's original from a clone of the template, or from the template itself if `inPlace`. */
  static makeRoot(template: Node3D, capacity = 100, inPlace = false, name = template.name): Node3D {
    const root = inPlace ? template : template.clone();
    root.name = name;
    setPlaying(root, false);
    ParticleMerge.setCapacity(root, capacity);
    return root;
  }

  /** Links a copy, by default a new clone, to the original (`root`) and lets the copy play. */
  static addInstance(root: Node3D, copy = root.clone()): Node3D {
    copy.getComponent(MergeRoot)?.destroy();
    setPlaying(copy, true);
    const member = copy.getComponent(MergedCopy) ?? copy.addComponent(MergedCopy);
    member.enabled = false;
    member.root = root;
    member.enabled = true;
    return copy;
  }

  static setCapacity(node: Node3D, capacity: number): void {
    (node.getComponent(MergeRoot) ?? node.addComponent(MergeRoot)).capacity = capacity;
  }
}

function setPlaying(node: Node3D, on: boolean): void {
  const emitter = node.getComponent(ParticleEmitter);
  if (emitter) emitter.enabled = on;
  for (const child of node.children) setPlaying(child, on);
}
