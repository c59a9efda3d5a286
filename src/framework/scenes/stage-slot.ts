/** The 3D stages that can exist at the same time. `StageManager` has a getter for each of them. */
export enum StageSlot {
  MAIN = 0,
  /** The next stage, which is prepared while the main stage is visible. */
  NEXT = 1,
  MAP = 2,
  VIEW = 3,
  S0 = 4,
  S1 = 5,
  S2 = 6,
}
