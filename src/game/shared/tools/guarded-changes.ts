import * as W from '../../../framework';

type State = W.FSMState<never>;
/** A state class with its only instance. */
interface StateClass {
  instance: State;
}
/** Rule for one state: the states that may follow it (any if the list is missing), and the states that may not. */
type ChangeRule = readonly [
  state: StateClass,
  allowed?: readonly StateClass[] | null,
  forbidden?: readonly StateClass[] | null,
];

const holds = (list: readonly StateClass[], state: unknown) =>
  list.some(({ instance }) => instance === state);

/** Makes a state machine refuse changes that the filter, or the first rule for its current state, forbids. */
export function bindState(
  machine: unknown,
  _label: string,
  rules?: readonly ChangeRule[] | null,
  filter: (target: State) => boolean = () => true,
  owner: object | null = null,
): void {
  if (!(machine instanceof W.StateMachine)) return;
  const change = machine.ChangeState;
  machine.ChangeState = (target: State) => {
    const rule = rules?.find(([state]) => state.instance === machine.m_pCurrentState);
    const [, allowed, forbidden] = rule ?? [];
    if (allowed && !holds(allowed, target)) return;
    if (forbidden && holds(forbidden, target)) return;
    if (filter.call(owner, target)) change.call(machine, target as W.FSMState<unknown>);
  };
}
