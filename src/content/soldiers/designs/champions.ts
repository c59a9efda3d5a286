import { arms, belt, legs, skirt, torso } from '../parts/body';
import type { Figure } from '../parts/figure';
import { breastplate, cape, collar, emblem, STAR, shoulderPads, tank } from '../parts/gear';
import { beard, crown, hair } from '../parts/hair-and-hats';
import { head } from '../parts/head';
import { closedHelmet, comb, helmetWings, visor } from '../parts/helmets';
import { hammer } from '../parts/pole-arms';
import { cannon } from '../parts/shooters';
import { type Colors, type Design, gilded } from './design';
import { SKIN } from './shared-colors';

/** Builds the melee soldier of the highest merge level: a king with a hammer as large as his head. */
function buildKing(figure: Figure): void {
  head(figure);
  torso(figure, 'main', 1.12);
  skirt(figure, 'dark', 1.12);
  breastplate(figure, 'metal', 1.12);
  emblem(figure, 'gold', STAR, [0, 0.7, 0.225], 1.2);
  belt(figure, 'gold', 'gem', 1.14);
  arms(figure, 'main', 'metal', 1.2);
  legs(figure, 'dark', 'metal', 1.15);
  cape(figure, 'cape', 'lining', 0.68, 0.3);
  collar(figure, 'fur', 0.075, 0.17);
  shoulderPads(figure, 'metal', 1.25, 'gold', 'gold');
  hair(figure, 'hair', true);
  beard(figure, 'hair', 0.12);
  crown(figure, 'gold', 'gem', 0.22);
  hammer(figure, 'head', 'band', 'wood', { slot: 1 }, 1.1);
}

const king: Colors = {
  skin: SKIN,
  hair: '#ffffff',
  main: '#5a43d8',
  dark: '#3a2a96',
  metal: '#c3cbe6',
  gold: '#ffc22e',
  gem: '#38e0ff',
  cape: '#e8336f',
  lining: '#ffc9d8',
  fur: '#ffffff',
};
const kingsHammer: Colors = { head: '#8f7bff', band: '#ffd24a', wood: '#4a2f66' };

/** Builds the ranged soldier of the highest merge level, who is heavily armoured and carries a cannon. */
function buildGunner(figure: Figure): void {
  head(figure);
  torso(figure, 'main', 1.1);
  breastplate(figure, 'metal', 1.1);
  belt(figure, 'gold', 'light', 1.12);
  arms(figure, 'dark', 'metal', 1.15);
  legs(figure, 'dark', 'metal', 1.12);
  collar(figure, 'gold', 0.06, 0.17);
  shoulderPads(figure, 'metal', 1.15, 'gold');
  tank(figure, 'gold', 'light');
  closedHelmet(figure, 'metal', 'gold');
  visor(figure, 'light', -0.02, 0.13);
  comb(figure, 'main', 0.16, 0.07);
  helmetWings(figure, 'gold', 1.3);
  cannon(figure, 'metal', 'gold', 'light', 1.15);
}

const gunner: Colors = {
  skin: SKIN,
  hair: '#5b3320',
  main: '#ff9d1f',
  dark: '#5a3fae',
  metal: '#f1f4ff',
  gold: '#ffc22e',
  light: '#ffe95a',
};

const champion: Omit<Design, 'colors' | 'build' | 'stance' | 'size'> = { mood: 'fierce' };

export const CHAMPIONS: Record<string, Design> = {
  Player14: { ...champion, size: 1.34, stance: 'hammer', colors: [king, kingsHammer], build: buildKing },
  Player_Boss: {
    ...champion,
    size: 1.34,
    stance: 'hammer',
    colors: [gilded(king), gilded(kingsHammer)],
    build: buildKing,
  },
  PlayerRange_14: { ...champion, size: 1.1, stance: 'cannon', colors: [gunner], build: buildGunner },
  PlayerRange_Boss: {
    ...champion,
    size: 1.1,
    stance: 'cannon',
    colors: [gilded(gunner)],
    build: buildGunner,
  },
};
