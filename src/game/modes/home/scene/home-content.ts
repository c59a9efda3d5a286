import type { MyDramaTemp } from '../../../data/my-drama-temp';
import { fetchAhead, range } from '../../mode-content';

/** Digits and signs of the gates, and the colour of the fallen: wanted at once when they are wanted. */
export const MATERIALS = [...range(5000, 5013), 5101];
export const EFFECTS = [6001, 6002, 6004, 6008, 6010, 6012, 6013, 6015, 6016];

/** What every level is made of, besides its track and its sky. */
export const FIXED_PIECES = {
  stage: 30000,
  crowd: 1000,
  recruit: 1001,
  backdrop: 4001,
  finishArea: 4002,
};

/** Packages of the mode's screens. */
export const SCREENS = ['Font', 'Icon', 'Home'].map((name) => `res/atlas/fgui_main/${name}`);
/** What the pickup and a merge open: fetched before the crowd gets there. */
export const OFFER_SCREENS = ['res/atlas/fgui/UpGrade', 'res/atlas/fgui/Unlock'];

/** The effects, too: the first blow does not wait for them. */
export const fetchLevel = ({ rid, sky }: MyDramaTemp): void =>
  fetchAhead([...Object.values(FIXED_PIECES), rid, sky, ...EFFECTS]);
