import * as FGUI from '../../../../fgui';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { packages } from '../../../../ui';
import { ScreenBinders } from '../../../screens/screen-binders';
import { GameData } from '../../../shared/game-data';
import { fetchAhead } from '../../mode-content';
import { CHARACTERS } from '../track/gate-side-script';
import { standingAt } from '../track/marker-names';
import { nextLevel } from './next-level';

/** Materials to load before the first level: digits and signs of the gates, and the material of dead soldiers. */
export const MATERIALS = [...CHARACTERS, 5101];
export const EFFECTS = [6001, 6002, 6004, 6008, 6010, 6012, 6013, 6015, 6016];

/** Resource ids of the parts that all levels share. Only track and sky differ. */
export const FIXED_PIECES = {
  stage: 30000,
  crowd: 1000,
  recruit: 1001,
  backdrop: 4001,
  finishArea: 4002,
};

/** UI packages of all modes' screens. They are small, and loading them all now saves a wait when the mode changes. */
export const SCREENS = ['Font', 'Icon', 'Home', 'WarHome', 'TowerHome'].map(
  (name) => `res/atlas/fgui_main/${name}`,
);
/** UI packages of the offer of stronger soldiers on the track, and of the screen for a new soldier after a merge. */
const OFFER_SCREENS = ['res/atlas/fgui/UpGrade', 'res/atlas/fgui/Unlock'];
/** Sounds of the gates. */
const SOUNDS = [50010, 50013];

/** Loads sounds, effects and screens of the run in advance. */
export function prepareRun(): void {
  fetchAhead([...SOUNDS, ...EFFECTS]);
  packages.load(OFFER_SCREENS, () => {
    const makeOffer = W.Fl.c((next) => {
      FGUI.makeAhead(ScreenBinders.UpGrade.UpGradeUI.Path);
      next();
    });
    W.Fl.fse([makeOffer]).exe(() => {});
  });
}

/** Loads all parts of the next level in advance, so that the player doesn't see them appear one after the other. */
export function fetchLevel(): void {
  const { rid, sky } = nextLevel();
  const board = GameData.save_date_list.map((soldier) => soldier.rid);
  fetchAhead([...Object.values(FIXED_PIECES), rid, sky, ...board]);
  W.LM.C(rid, null, (made) => {
    const markers = (made as Node3D | null)?.children.flatMap(({ children }) => children) ?? [];
    fetchAhead(markers.map(({ name }) => standingAt(name)));
  });
}
