/** The two moments of a frame at which cameras may be updated. */
export const ClockKind = { Fixed: 0, Late: 1 } as const;

/** Added to a clock: only the cameras whose target moves on that clock are updated. */
export const SMART = 8;

/** When a camera that is not live is kept up to date. */
export const StandbyUpdate = { Never: 0, Always: 1, RoundRobin: 2 } as const;
