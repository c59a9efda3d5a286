import { type Component, Node3D } from '../../scene3d';
import { ComponentTools } from '../nodes/component-tools';
import { find, type NameFilter, passes } from '../nodes/node-search';
import { addChild } from '../nodes/placing';
import { InstancePools } from './instance-pools';
import type { PoolRequest } from './pool-keys';
import { MemTask } from './task-runner';

/**
 * Path to a node: from `pa` to a descendant by name (`sn`) or a child by index (`si`), and optionally one more step
 * from there (`gn` or `gi`).
 */
interface AnchorSpec {
  pa?: Node3D | null;
  sn?: string;
  si?: number;
  gn?: string;
  gi?: number;
}

/** The model to attach: from its pool or, if `make` is set, from `make(anchor, ...makeArgs)`. */
interface InstanceSpec extends PoolRequest {
  // biome-ignore lint/suspicious/noExplicitAny: each `make` function has its own arguments.
  make?: (anchor: AnchorSpec, ...args: any[]) => Node3D | null | Promise<Node3D | null>;
  makeArgs?: unknown[];
}

type Receiver = ((instance: Node3D | null) => void) | null | undefined;
type Placed = ((instance: Node3D) => void) | null | undefined;
type Skip = ((anchor: Node3D) => boolean) | null | undefined;
type Behaviour = (new () => Component) | null | undefined;

/** Attaches pooled models to nodes that are found by name or index. */
export class AnchorFiller {
  /** Finds the node of an `AnchorSpec`, or the last existing node on the way to it. Null without `pa`. */
  static findAnchor({ pa, sn, si, gn, gi }: AnchorSpec): Node3D | null {
    if (!pa) return null;
    const first = below(pa, sn, si);
    return (first && below(first, gn, gi)) ?? first ?? pa;
  }

  static readonly matchKeys = passes;

  /** True if models can be attached to the node: it is in a scene and not destroyed. */
  static v(node: Node3D | null | undefined): node is Node3D {
    return !!node && !node.destroyed && node.scene !== null;
  }

  // The following functions attach a model immediately, without loading anything.

  /** Attaches a model to a node and returns the model. Null if the model isn't loaded or has no pool yet. */
  static putNow(anchor: AnchorSpec | null, spec: InstanceSpec): Node3D | null {
    if (!anchor) return null;
    const { make, makeArgs = [] } = spec;
    const instance = make ? make(anchor, ...makeArgs) : InstancePools.getReady(spec);
    if (!(instance instanceof Node3D)) return null;
    const node = AnchorFiller.findAnchor(anchor);
    if (node) addChild(node, instance);
    else InstancePools.rec(instance, { self: true, rcom: true });
    return node && instance;
  }

  static put(
    anchor: AnchorSpec | null,
    spec: InstanceSpec,
    caller?: object | null,
    callback?: Receiver,
  ): void {
    const instance = AnchorFiller.putNow(anchor, spec);
    if (caller) callback?.call(caller, instance);
  }

  /**
   * Attaches a model to the anchor's node, unless `skip` returns true for this node. With the component class
   * `behaviour`, the model gets such a component and is added to `out`.
   */
  static fillAnchor(
    anchor: AnchorSpec,
    caller: object | null,
    spec: InstanceSpec,
    behaviour?: Behaviour,
    skip?: Skip,
    placed?: Placed,
    out?: Node3D[],
  ): void {
    const pa = AnchorFiller.findAnchor(anchor);
    if (!pa || skip?.call(caller, pa)) return;
    AnchorFiller.put({ pa }, spec, caller, (instance) => {
      if (!instance) return;
      equip(instance, behaviour, out);
      placed?.call(caller, instance);
    });
  }

  // The following functions create tasks that attach models when they are run.

  /** Creates a task that calls `fn`. Null if the node's name doesn't match the filter. */
  static makeTask(
    node: Node3D | null,
    caller: object | null,
    filter: NameFilter,
    fn: (...args: never[]) => unknown,
    ...args: unknown[]
  ): MemTask | null {
    return passes(node, filter) ? new MemTask(0, caller, fn, ...args) : null;
  }

  static runTask(...task: Parameters<typeof AnchorFiller.makeTask>): void {
    AnchorFiller.makeTask(...task)?.perform();
  }

  static makeFillTask(
    anchor: AnchorSpec,
    caller: object | null,
    filter: NameFilter,
    ...fill: FillArguments
  ): MemTask | null {
    const node = AnchorFiller.findAnchor(anchor);
    return AnchorFiller.makeTask(node, caller, filter, AnchorFiller.fillAnchor, anchor, caller, ...fill);
  }

  /** Creates tasks that attach the model `specs[i]` to each child whose name contains `keys[i]`. */
  static makeFillTasks(
    parent: Node3D | null,
    caller: object | null,
    keys: string[],
    specs: InstanceSpec[],
    behaviour?: Behaviour,
    skip?: Skip,
    placed?: Placed[] | null,
    out?: Node3D[],
  ): MemTask[] {
    return pairs(parent, keys)
      .map(([pa, k]) =>
        AnchorFiller.makeFillTask(
          { pa },
          caller,
          { keys: [keys[k]] },
          specs[k],
          behaviour,
          skip,
          placed?.[k],
          out,
        ),
      )
      .filter((task) => task !== null);
  }

  // The following functions load a model if necessary, then attach it.

  static A(anchor: AnchorSpec | null, spec: InstanceSpec, caller: object | null, callback?: Receiver): void {
    if (!anchor) callback?.call(caller, null);
    else void AnchorFiller.a(anchor, spec).then((instance) => callback?.call(caller, instance));
  }

  static async a(anchor: AnchorSpec | null, spec: InstanceSpec): Promise<Node3D | null> {
    if (!anchor) return null;
    const { make, makeArgs = [] } = spec;
    const instance = await (make ? make(anchor, ...makeArgs) : InstancePools.g<Node3D>(spec));
    return AnchorFiller._A(anchor, instance);
  }

  /** Attaches a loaded model, or returns it to its pool if the node for it has been removed meanwhile. */
  static _A(anchor: AnchorSpec, instance: Node3D | null): Node3D | null {
    if (!instance) return null;
    const node = AnchorFiller.findAnchor(anchor);
    if (AnchorFiller.v(node)) {
      addChild(node, instance);
      return instance;
    }
    InstancePools.rec(instance, { self: true, rcom: true });
    return null;
  }

  static AP(
    anchor: Node3D | AnchorSpec,
    caller: object | null,
    done: Receiver,
    ...fill: FilteredArguments
  ): void {
    void AnchorFiller.ap(anchor, caller, ...fill).then((instance) => done?.call(caller, instance));
  }

  static async ap(
    anchor: Node3D | AnchorSpec,
    caller: object | null,
    ...[spec, filter, behaviour, skip, placed, out]: FilteredArguments
  ): Promise<Node3D | null> {
    const pa = anchor instanceof Node3D ? anchor : AnchorFiller.findAnchor(anchor);
    if (!pa || (filter && !passes(pa, filter)) || skip?.call(caller, pa)) return null;
    const instance = await AnchorFiller.a({ pa }, spec);
    if (instance) {
      equip(instance, behaviour, out);
      placed?.call(caller, instance);
    }
    return instance;
  }

  /** Attaches a model to each child whose name contains one of the keys, loading one model after another. */
  static fillChildren(
    parent: Node3D | null,
    caller: object | null,
    done: (() => void) | null,
    ...fill: ChildrenArguments
  ): void {
    if (pairs(parent, fill[0]).length === 0) done?.call(caller);
    else void AnchorFiller.fillChildrenAsync(parent, caller, ...fill).then(() => done?.call(caller));
  }

  static async fillChildrenAsync(
    parent: Node3D | null,
    caller: object | null,
    ...[keys, specs, behaviour, skip, placed, out]: ChildrenArguments
  ): Promise<number> {
    for (const [child, k] of pairs(parent, keys)) {
      await AnchorFiller.ap(child, caller, specs[k], { keys: [keys[k]] }, behaviour, skip, placed?.[k], out);
    }
    return 0;
  }
}

type FillArguments = [
  spec: InstanceSpec,
  behaviour?: Behaviour,
  skip?: Skip,
  placed?: Placed,
  out?: Node3D[],
];
type FilteredArguments = [
  spec: InstanceSpec,
  filter?: NameFilter | null,
  behaviour?: Behaviour,
  skip?: Skip,
  placed?: Placed,
  out?: Node3D[],
];
type ChildrenArguments = [
  keys: string[],
  specs: InstanceSpec[],
  behaviour?: Behaviour,
  skip?: Skip,
  placed?: Placed[] | null,
  out?: Node3D[],
];

function below(node: Node3D, name: string | undefined, index: number | undefined): Node3D | null {
  if (name !== undefined) return find(node, name);
  return (index === undefined ? null : node.children[index]) ?? null;
}

/** Every child with the index of every key. A copy, as children may be removed while a model loads. */
function pairs(parent: Node3D | null, keys: string[]): [child: Node3D, key: number][] {
  return (parent?.children ?? []).flatMap((child) => keys.map((_key, k): [Node3D, number] => [child, k]));
}

function equip(instance: Node3D, behaviour: Behaviour, out: Node3D[] | undefined): void {
  if (!behaviour) return;
  ComponentTools.auto(instance, behaviour);
  out?.push(instance);
}
