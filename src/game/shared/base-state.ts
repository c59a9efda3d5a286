import type * as W from '../../framework';

/** Base class for states of a state machine. All owners share one state object, so it keeps no data. */
export abstract class BaseState<Owner> implements W.FSMState<Owner> {
  Enter(_owner: Owner): void {}
  Execute(_owner: Owner): void {}
  LateExecute(_owner: Owner): void {}
  Exit(_owner: Owner): void {}
}
