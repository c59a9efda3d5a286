/**
 * Meshes by their ids that hide what is drawn after them, and show nothing themselves. There is no list until somebody
 * asks for one.
 */
export const depthOnly: { meshes: Set<number> | null } = { meshes: null };
