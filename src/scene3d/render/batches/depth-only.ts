/** Ids of invisible meshes that are only drawn into the depth buffer, to hide what is drawn behind them later. */
export const depthOnly: { meshes: Set<number> | null } = { meshes: null };
