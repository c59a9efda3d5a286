import { Prefab2D } from '../../display';
import { loader } from '../../engine';
import { type Node3D, ParticleEmitter } from '../../scene3d';
import { ResourceType } from '../resources/resource-entry';
import { ResourceRegistry } from '../resources/resource-registry';
import { ParticleMerge } from './particle-merge';
import { type PoolRequest, poolKey } from './pool-keys';

/** Marks on every pooled object, by which it finds its way back. */
interface PoolStamps {
  poolSlot: number;
  poolId: number;
  poolSid: number;
  poolSid2: number;
  /** Frames until it comes back by itself, or -1. */
  poolSd: number;
  /** Frame of the last hand-out. */
  poolFrame: number;
  /** Resource id, for those who ask what a figure is. */
  mem_rid: number;
}

export type Pooled = object & Partial<PoolStamps>;

/** Knows how to make one object of a pool. */
export class PoolSpec {
  static readonly key = poolKey;

  readonly id: number;
  readonly sid: number;
  readonly sid2: number;
  /** Frames until an object comes back by itself, or -1. */
  readonly sd: number;
  /** Of an effect whose copies are merged. */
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

  /** Everyone gets the same material, texture or scene; there are as many node trees and 2D prefabs as are asked for. */
  get shared(): boolean {
    const isTree = ResourceRegistry.typeCode(this.id) === ResourceType.tree;
    return !isTree && !(ResourceRegistry.SP(this.id) instanceof Prefab2D);
  }

  /** Materials and textures are never taken back. */
  get returnable(): boolean {
    return !this.shared || ResourceRegistry.typeCode(this.id) === ResourceType.scene;
  }

  /** The loaded resource, or the wanted part of it. */
  template(): Pooled | null {
    const resource = ResourceRegistry.SP(this.id) as Pooled | true | null;
    if (!resource || resource === true) return null;
    if (this.sid === -1) return resource;
    const child = (resource as Node3D).children[this.sid];
    return (this.sid2 === -1 ? child : child?.children[this.sid2]) ?? null;
  }

  /** With `noClone` the child of a loaded tree is handed out itself. `limit` is the size of the pool. */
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

  /** Shared resources may go once nobody uses them; a tree of its own goes at once, with `release`. */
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

/** A copy takes the part's place in the loaded tree: others ask for all of it, or for parts by place and name. */
function takeOut(part: Node3D): Node3D {
  const tree = part.parent!;
  const place = tree.children.indexOf(part);
  part.removeSelf();
  tree.addChildAt(part.clone(), place);
  return part;
}
