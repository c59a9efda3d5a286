import type { DisplayNode } from './display-node';

/** Behaviour of a 2D node, such as those that a prefab's file names. */
export abstract class NodeScript {
  /** Set before any hook runs. */
  owner!: DisplayNode;

  /** The behaviour's record in the file. */
  _parse?(record: object): void;
  onAwake?(): void;
  /** The node goes. */
  onDestroy?(): void;
}
