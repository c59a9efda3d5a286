import { BOUNCE_TIME, PULL_RATIO } from '../ui';

/** Kept for code outside the game. The UI kit's scroll pane already behaves as that code expects. */
export const ScrollPatch = { PULL_RATIO, BOUNCE_TIME, install(): void {} };

/** Kept for code outside the game. The UI kit already loads atlases with several image files. */
export const Loader = { install(): void {} };
