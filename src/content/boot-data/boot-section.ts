import type { BootSection } from '../../framework';
import { CONTENT_GROUPS, groupFolder, registryRows } from '../registry';

/** Pack with the files of the first level. The build writes it after all other content; the page requests it early. */
export const START_PACK = 'start.pack';

/** Name of the preload list. The game waits for the list's first content groups; the others load in the background. */
const PRELOAD_LIST = 'HomeScene.scene';

export const bootSection = (saveName: string): BootSection => ({
  pub: { mf: false, spe: true, esp: ['base', 'start'] },
  base_url: '',
  m2: {
    h: -1,
    n: saveName,
    lbg: 'loading/Loading_atlas_qp1ajk.png',
    pack: START_PACK,
    fgm: 'Main',
    pf: PRELOAD_LIST,
    dp: PRELOAD_LIST,
    c: '#1b2b3a',
    b3d: true,
    b2d: false,
    trR: false,
    mapt: 1,
    dsh: [
      'ToonLite1',
      'BPEdgeLightShader',
      '_ToonLite2',
      '_ToonGlass',
      '_ToonJade',
      '_ToonWater1',
      '_ToonWater2',
      '_ToonShield',
      '_ToonSkyBox',
    ],
    psh: 1,
    opt3: '111100',
  },
  sub: {
    spc: CONTENT_GROUPS.flatMap(({ index, name }) => [index, name, groupFolder(name)]),
    spnl: [[PRELOAD_LIST, 'start', 'runner']],
    spsl: [
      [PRELOAD_LIST, 'near', 'sound', 'far', 'war', 'tower', 'runner-levels', 'war-levels', 'tower-levels'],
    ],
    spd: [
      ['war', 'war-levels'],
      ['tower', 'tower-levels'],
    ],
  },
  rp: { home: [] },
  rl: registryRows(),
});
