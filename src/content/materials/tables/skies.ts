import { type MaterialRow, sky } from '../kinds';

/** The default sky of the scenes, then the skies that levels can choose. */
export const SKIES: MaterialRow[] = [
  sky('runner/skies/sky', 'runner/skies/sunny/sky.ltc', 1),
  sky('runner/skies/sky1', 'runner/skies/sea/Sky1.ltc', 0.5),
  sky('runner/skies/sky2', 'runner/skies/sunny/sky.ltc', 0.5),
  sky('runner/skies/sky3', 'runner/skies/clouds/Sky3.ltc', 0.5),
];
