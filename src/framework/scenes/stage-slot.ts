/** Places that a stage can take; each is also a member of the stage manager. */
export enum StageSlot {
  MAIN = 0,
  /** Made ready behind the main one. */
  NEXT = 1,
  MAP = 2,
  VIEW = 3,
  S0 = 4,
  S1 = 5,
  S2 = 6,
}
