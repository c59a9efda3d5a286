import { Component, type Node3D, ParticleEmitter } from '../../scene3d';

/** On the root of an effect: what its copies have in common. */
export class MergeRoot extends Component {
  override readonly keep = true;
  /** Copies that the effect is meant for; more are drawn all the same. */
  capacity = 100;
  /** Copies that stand in a scene. */
  _showCount = 0;

  override _cloneTo(other: MergeRoot): void {
    other.capacity = this.capacity;
  }
}

/** Keeps the root at the top level of the copy's scene while any copy stands there. */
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
 * Copies of one effect under a common root. The renderer draws equal emitters together by itself; the root, which never
 * plays, tells how many copies are on show.
 */
export class ParticleMerge {
  /** The pools hand out copies under a root. */
  static isOn = false;

  static initMerge(): void {
    ParticleMerge.isOn = true;
  }

  /** `inPlace` makes the template itself the root. */
  static makeRoot(template: Node3D, capacity = 100, inPlace = false, name = template.name): Node3D {
    const root = inPlace ? template : template.clone();
    root.name = name;
    setPlaying(root, false);
    ParticleMerge.setCapacity(root, capacity);
    return root;
  }

  /** Without a copy a new one, which has the root's name. */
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
