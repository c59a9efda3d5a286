import { ShaderSources } from '../../shaders/shader-sources';
import type { TableClass } from '../table-material';
import { ToonGlass } from './toon-glass';
import { ToonJade } from './toon-jade';
import { ToonLite1 } from './toon-lite-1';
import { ToonLite2 } from './toon-lite-2';
import { ToonShield } from './toon-shield';
import { ToonSkyBox } from './toon-sky-box';
import { ToonWater1 } from './toon-water-1';
import { ToonWater2 } from './toon-water-2';
import * as variants from './variants';

export { withOcclusion } from './occlusion-outline';
export { withOutline } from './outline';
export * from './variants';
export { withWaterView } from './water-view';
export { withYarnCut } from './yarn-cut';
export { ToonGlass, ToonJade, ToonLite1, ToonLite2, ToonShield, ToonSkyBox, ToonWater1, ToonWater2 };

const BASES = [ToonLite1, ToonLite2, ToonGlass, ToonJade, ToonWater1, ToonWater2, ToonShield, ToonSkyBox];

/** All toon material classes. Those that the boot data doesn't name are built at their first use. */
export const toonClasses: readonly TableClass[] = [...BASES, ...Object.values(variants)];

for (const type of toonClasses) ShaderSources.classes.set(type.n, type);
