import { BOUNCE_TIME, PULL_RATIO } from '../ui';

/** The kit's scroll pane behaves as its patch would make it: there is nothing to replace. */
export const ScrollPatch = { PULL_RATIO, BOUNCE_TIME, install(): void {} };

/** Atlases of several sheets load without it, too. */
export const Loader = { install(): void {} };
