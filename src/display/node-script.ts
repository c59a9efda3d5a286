import type { DisplayNode } from './display-node';

/** Base class for behaviours of a 2D node, such as those listed in a prefab file. */
export abstract class NodeScript {
  /** Node to which the behaviour is attached. It is set before any of the methods below is called. */
  owner!: DisplayNode;

  /** Receives the behaviour's record from the prefab file. */
  _parse?(record: object): void;
  onAwake?(): void;
  onDestroy?(): void;
}
