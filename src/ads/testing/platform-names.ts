import { HOST_GLOBALS } from '../channel/hosts';

/** All that platforms put on their pages. */
export const PLATFORM_NAMES = [
  ...new Set(Object.values(HOST_GLOBALS)),
  'MINIGAMEAD',
  'REWARD_VIDEO_AD',
  'wxsdk',
  'overseas',
  'seeg',
];

/** The same object under all of these names. */
export const onEveryPage = (object?: object) =>
  Object.fromEntries(PLATFORM_NAMES.map((name) => [name, object]));
