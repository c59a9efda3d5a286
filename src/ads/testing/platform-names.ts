import { HOST_GLOBALS } from '../channel/hosts';

/** Names of all global variables that platforms may provide. */
export const PLATFORM_NAMES = [
  ...new Set(Object.values(HOST_GLOBALS)),
  'MINIGAMEAD',
  'REWARD_VIDEO_AD',
  'wxsdk',
  'overseas',
  'seeg',
];

/** Returns global variables for a test's page, with `object` under every name in `PLATFORM_NAMES`. */
export const onEveryPage = (object?: object) =>
  Object.fromEntries(PLATFORM_NAMES.map((name) => [name, object]));
