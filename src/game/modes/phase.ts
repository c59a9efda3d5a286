/** Pages of the controller `tag` of each mode's screen. The layout shows and lets touch only what belongs to a phase. */
export enum Phase {
  Built = 0,
  Ready = 1,
  Running = 2,
  // The Home mode alone has a board and a battle.
  Merge = 3,
  Attack = 4,
}
