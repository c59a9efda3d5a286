/** Kinds of physics that a start record can name; a missing one counts as the collisions in space. */
export enum PhysicsKind {
  None = 0,
  Space = 1,
  Flat = 2,
}
