import { type Component, Node3D } from '../../scene3d';
import { ComponentTools } from '../nodes/component-tools';
import { find, type NameFilter, passes } from '../nodes/node-search';
import { addChild } from '../nodes/placing';
import { InstancePools } from './instance-pools';
import type { PoolRequest } from './pool-keys';
import { MemTask } from './task-runner';

/** A node by name or place below `pa`, then one by name or place below that. */
interface AnchorSpec {
  pa?: Node3D | null;
  sn?: string;
  si?: number;
  gn?: string;
  gi?: number;
}

/** What is put there: from the pools, or made by a function that gets the anchor's description first. */
interface InstanceSpec extends PoolRequest {
  // biome-ignore lint/suspicious/noExplicitAny: each maker has arguments of its own.
  make?: (anchor: AnchorSpec, ...args: any[]) => Node3D | null | Promise<Node3D | null>;
  makeArgs?: unknown[];
}

type Receiver = ((instance: Node3D | null) => void) | null | undefined;
type Placed = ((instance: Node3D) => void) | null | undefined;
type Skip = ((anchor: Node3D) => boolean) | null | undefined;
type Behaviour = (new () => Component) | null | undefined;

/** Puts borrowed models under nodes that are found by name or place. */
export class AnchorFiller {
  /** The last step that finds something counts; without any it is the parent, and null without that. */
  static findAnchor({ pa, sn, si, gn, gi }: AnchorSpec): Node3D | null {
    if (!pa) return null;
    const first = below(pa, sn, si);
    return (first && below(first, gn, gi)) ?? first ?? pa;
  }

  static readonly matchKeys = passes;

  /** Can something be put there? */
  static v(node: Node3D | null | undefined): node is Node3D {
    return !!node && !node.destroyed && node.scene !== null;
  }

  // At once, with what the pools have ready.

  /** Finds only what somebody has borrowed or registered before; else null. */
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

  /** With a behaviour of this class, and a place in the list, unless the anchor is to be left alone. */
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

  // Later, as jobs.

  /** Null for a node that the filter leaves out. */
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

  /** For every child, and for it every key with the model of the same place in the list. */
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

  // As soon as the models are loaded.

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

  /** An anchor that has gone meanwhile gets nothing: the instance goes home. */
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

  /** The pairs of `makeFillTasks`, one after another. */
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

/** A list of its own: children may go while a model loads. */
function pairs(parent: Node3D | null, keys: string[]): [child: Node3D, key: number][] {
  return (parent?.children ?? []).flatMap((child) => keys.map((_key, k): [Node3D, number] => [child, k]));
}

function equip(instance: Node3D, behaviour: Behaviour, out: Node3D[] | undefined): void {
  if (!behaviour) return;
  ComponentTools.auto(instance, behaviour);
  out?.push(instance);
}
