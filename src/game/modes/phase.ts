/** Phases of a level. Each is a page of the UI controller `tag` on the mode's screen, with the parts that it needs. */
export enum Phase {
  Built = 0,
  Ready = 1,
  Running = 2,
  // Only in the Home mode, which has a merge board and a battle.
  Merge = 3,
  Attack = 4,
}
