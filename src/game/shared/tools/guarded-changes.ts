import * as W from '../../../framework';

type State = W.FSMState<never>;
/** A state class with its one object. */
interface StateClass {
  instance: State;
}
/** What may follow a state, and what may not; without a list everything may. */
type ChangeRule = readonly [
  state: StateClass,
  allowed?: readonly StateClass[] | null,
  forbidden?: readonly StateClass[] | null,
];

const holds = (list: readonly StateClass[], state: unknown) =>
  list.some(({ instance }) => instance === state);

/** Makes a state machine ask before it changes. The first rule for the current state decides with the filter. */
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
