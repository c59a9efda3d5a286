import { Prefab2D } from '../../display';
import { loader } from '../../engine';
import { type Node3D, ParticleEmitter } from '../../scene3d';
import { ResourceType } from '../resources/resource-entry';
import { ResourceRegistry } from '../resources/resource-registry';
import { ParticleMerge } from './particle-merge';
import { type PoolRequest, poolKey } from './pool-keys';

/** Fields written onto every pooled object, by which its pool is found again. */
interface PoolStamps {
  poolSlot: number;
  poolId: number;
  poolSid: number;
  poolSid2: number;
  /** Frames until the object returns to its pool by itself; -1 for never. */
  poolSd: number;
  /** Number of the frame in which the object was last taken from its pool. */
  poolFrame: number;
  /** Resource id, by which game code recognises a model. */
  mem_rid: number;
}

export type Pooled = object & Partial<PoolStamps>;

/** Makes the objects of a pool. */
export class PoolSpec {
  static readonly key = poolKey;

  readonly id: number;
  readonly sid: number;
  readonly sid2: number;
  /** Frames until an object returns to the pool by itself; -1 for never. */
  readonly sd: number;
  /** Original of a particle effect, to which all copies in the pool refer. See `ParticleMerge`. */
  private mergeRoot: Node3D | null = null;

  constructor(
    { id, sid = -1, sid2 = -1, sd = -1 }: PoolRequest,
    public slot = 0,
  ) {
    this.id = id;
    this.sid = sid;
    this.sid2 = sid2;
    this.sd = sd;
  }

  setSlot(slot: number): void {
    this.slot = slot;
  }

  poolKey(): string {
    return poolKey(this.id, this.sid, this.sid2);
  }

  /** True for materials, textures and scenes, which aren't copied: every request gets the same object. */
  get shared(): boolean {
    const isTree = ResourceRegistry.typeCode(this.id) === ResourceType.tree;
    return !isTree && !(ResourceRegistry.SP(this.id) instanceof Prefab2D);
  }

  /** False for materials and textures, which never return to their pools. */
  get returnable(): boolean {
    return !this.shared || ResourceRegistry.typeCode(this.id) === ResourceType.scene;
  }

  /** The loaded resource, or the requested child of it. Null if it isn't loaded. */
  template(): Pooled | null {
    const resource = ResourceRegistry.SP(this.id) as Pooled | true | null;
    if (!resource || resource === true) return null;
    if (this.sid === -1) return resource;
    const child = (resource as Node3D).children[this.sid];
    return (this.sid2 === -1 ? child : child?.children[this.sid2]) ?? null;
  }

  /** Creates an object for the pool. `noClone` uses the loaded tree's own child. `limit` is the pool's planned size. */
  buildOne(noClone = false, limit = 1): Pooled | null {
    const template = this.template();
    if (!template || (template as Partial<Node3D>).destroyed) return null;
    const made = this.make(template, noClone, limit);
    if (this.shared) loader.lock(ResourceRegistry.Res(this.id)!, true);
    made.poolSlot = this.slot;
    made.poolId = this.id;
    made.poolSid = this.sid;
    made.poolSid2 = this.sid2;
    made.poolSd = this.sd;
    made.mem_rid = this.id;
    return made;
  }

  /** Unlocks a shared resource, so that the loader may free it. Destroys a loaded tree if `release` is set. */
  letGo(release: boolean): void {
    const path = ResourceRegistry.Res(this.id);
    if (!path) return;
    if (this.shared) loader.lock(path, false);
    else if (release) {
      const tree = loader.get(path) as Partial<Node3D> | undefined;
      loader.forget(path);
      tree?.destroy?.();
    }
  }

  private make(template: Pooled, noClone: boolean, limit: number): Pooled {
    if (template instanceof Prefab2D) return template.create();
    if (this.shared) return template;
    const tree = template as Node3D;
    if (noClone && this.sid !== -1) return takeOut(tree);
    if (!ParticleMerge.isOn || limit < 2 || !tree.getComponent(ParticleEmitter)) return tree.clone();
    this.mergeRoot ??= ParticleMerge.makeRoot(tree, limit);
    return ParticleMerge.addInstance(this.mergeRoot);
  }
}

/** Takes a part out of the loaded tree and leaves a clone there for other requests. */
function takeOut(part: Node3D): Node3D {
  const tree = part.parent!;
  const place = tree.children.indexOf(part);
  part.removeSelf();
  tree.addChildAt(part.clone(), place);
  return part;
}
