import type * as W from '../../framework';

/** A state that does nothing; states override what they need. They are shared by all owners and keep no data. */
export abstract class BaseState<Owner> implements W.FSMState<Owner> {
  Enter(_owner: Owner): void {}
  Execute(_owner: Owner): void {}
  LateExecute(_owner: Owner): void {}
  Exit(_owner: Owner): void {}
}
