import { withOcclusion } from './occlusion-outline';
import { withOutline } from './outline';
import { ToonJade } from './toon-jade';
import { ToonLite1 } from './toon-lite-1';
import { ToonLite2 } from './toon-lite-2';
import { withWaterView } from './water-view';
import { withYarnCut } from './yarn-cut';

export const ToonLite1O = withOutline(ToonLite1, 'ToonLite1O');
export const ToonLite1Os = withOutline(ToonLite1, 'ToonLite1Os', true);
export const ToonLite1X = withOcclusion(ToonLite1O, ToonLite1, 'ToonLite1X');
export const ToonLite1Yarn = withYarnCut(ToonLite1, 'ToonLite1Yarn');
export const ToonLite1Water = withWaterView(ToonLite1, 'ToonLite1Water');
export const ToonLite2O = withOutline(ToonLite2, 'ToonLite2O');
export const ToonLite2Os = withOutline(ToonLite2, 'ToonLite2Os', true);
export const ToonLite2X = withOcclusion(ToonLite2O, ToonLite2, 'ToonLite2X');
export const ToonJadeO = withOutline(ToonJade, 'ToonJadeO');
export const ToonJadeOs = withOutline(ToonJade, 'ToonJadeOs', true);
export const ToonJadeX = withOcclusion(ToonJadeO, ToonJade, 'ToonJadeX');
