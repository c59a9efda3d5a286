/** When in a frame cameras may be updated: in a fixed step or in the late update. */
export const ClockKind = { Fixed: 0, Late: 1 } as const;

/** Flag added to a `ClockKind`: updates only cameras whose target moves in that kind of update. */
export const SMART = 8;

/** How often a camera that isn't live is updated: never, in every frame, or in turn with the others, one per frame. */
export const StandbyUpdate = { Never: 0, Always: 1, RoundRobin: 2 } as const;
