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

/** Digits and signs of the gates, and the colour of the fallen: wanted at once when they are wanted. */
export const MATERIALS = [...CHARACTERS, 5101];
export const EFFECTS = [6001, 6002, 6004, 6008, 6010, 6012, 6013, 6015, 6016];

/** What every level is made of, besides its track and its sky. */
export const FIXED_PIECES = {
  stage: 30000,
  crowd: 1000,
  recruit: 1001,
  backdrop: 4001,
  finishArea: 4002,
};

/** Packages of the mode's screen and, as they are small, of those of the other modes: a change of mode does not wait for them. */
export const SCREENS = ['Font', 'Icon', 'Home', 'WarHome', 'TowerHome'].map(
  (name) => `res/atlas/fgui_main/${name}`,
);
/** What the pickup and a merge open. */
const OFFER_SCREENS = ['res/atlas/fgui/UpGrade', 'res/atlas/fgui/Unlock'];
/** Of the gates. */
const SOUNDS = [50010, 50013];

/** What a run needs in the middle of a moment: it comes before the crowd gets there. */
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

/** For the level that is built next: its build asks for one thing after the other, and a player would see it grow. */
export function fetchLevel(): void {
  const { rid, sky } = nextLevel();
  const board = GameData.save_date_list.map((soldier) => soldier.rid);
  fetchAhead([...Object.values(FIXED_PIECES), rid, sky, ...board]);
  W.LM.C(rid, null, (made) => {
    const markers = (made as Node3D | null)?.children.flatMap(({ children }) => children) ?? [];
    fetchAhead(markers.map(({ name }) => standingAt(name)));
  });
}
