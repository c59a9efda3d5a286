/** State of a state machine. One instance serves all owners, so it must not store data of a single owner. */
export interface State<Owner> {
  Enter(owner: Owner): void;
  Execute(owner: Owner): void;
  LateExecute(owner: Owner): void;
  Exit(owner: Owner): void;
}

export class StateMachine<Owner = unknown> {
  m_pOwner: Owner;
  m_pCurrentState: State<Owner> | null = null;
  /** Runs before the current state on every update. */
  m_pGlobalState: State<Owner> | null = null;
  m_pPreviousState: State<Owner> | null = null;

  constructor(owner: Owner) {
    this.m_pOwner = owner;
  }

  /** This setter and the next two don't call `Exit` or `Enter`. */
  SetCurrentState(state: State<Owner> | null): void {
    this.m_pCurrentState = state;
  }
  SetGlobalState(state: State<Owner> | null): void {
    this.m_pGlobalState = state;
  }
  SetPreviousState(state: State<Owner> | null): void {
    this.m_pPreviousState = state;
  }

  Update(): void {
    this.m_pGlobalState?.Execute(this.m_pOwner);
    this.m_pCurrentState?.Execute(this.m_pOwner);
  }

  LateUpdate(): void {
    this.m_pGlobalState?.LateExecute(this.m_pOwner);
    this.m_pCurrentState?.LateExecute(this.m_pOwner);
  }

  /** Exits the current state and enters the new one, even if both are the same. */
  ChangeState(state: State<Owner> | null | undefined): void {
    if (!state) return;
    if (this.m_pCurrentState) {
      this.m_pPreviousState = this.m_pCurrentState;
      this.m_pCurrentState.Exit(this.m_pOwner);
    }
    this.m_pCurrentState = state;
    state.Enter(this.m_pOwner);
  }

  RevertToPreViousState(): void {
    this.ChangeState(this.m_pPreviousState);
  }

  getCurrentState(): State<Owner> | null {
    return this.m_pCurrentState;
  }

  getPreviousState(): State<Owner> | null {
    return this.m_pPreviousState;
  }

  /** True if the current state has the same class as `state`; it needn't be the same instance. */
  isInState(state: State<Owner>): boolean {
    return this.m_pCurrentState?.constructor === state.constructor;
  }

  isPreState(state: State<Owner>): boolean {
    return this.m_pPreviousState?.constructor === state.constructor;
  }
}
