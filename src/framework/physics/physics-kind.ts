/** Kinds of physics: `Space` is 3D, `Flat` is 2D. `None` means that none is configured: 3D is used. */
export enum PhysicsKind {
  None = 0,
  Space = 1,
  Flat = 2,
}
