import {
  type AtlasIndex,
  type ImageNode,
  type Scene2D,
  type SceneView,
  stage,
  useAtlases,
} from '../../display';
import { loader } from '../../engine';
import { services } from '../../fgui';
import { packages } from '../../ui';
import { ShaderPrewarm, type VariantLists } from '../materials/shader-prewarm';
import { InstancePools } from '../pools/instance-pools';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerCache } from '../save/player-cache';
import type { PlayerTables } from '../save/player-tables';
import { startSpace } from '../scenes/space-picture';
import { ShaderSources } from '../shaders/shader-sources';
import { readBootConfig } from './boot-config';
import type { BootConfig, BootSection } from './boot-section';
import { startDisplay } from './display-start';
import { EnginePatches } from './engine-patches';
import { type FirstView, openFirstView } from './first-view';
import { isOn } from './flags';
import { LoadingPicture } from './loading-picture';
import { loadNameMap } from './name-map';
import { startPhysics } from './physics-start';
import { preloadGroups } from './preload';
import { installRemoteFallback } from './remote-fallback';
import { waitForSave } from './save-wait';
import { runStart } from './start-graph';
import { loadStartPack } from './start-pack';
import { reportStart } from './start-report';

/** What the game script brings along, filled before anything reads it. */
export interface BootData {
  boot?: BootSection;
  /** The configuration of a game that has none. */
  bare?: BootConfig;
  /** The scene that a start without a first screen opens. */
  ls3?: SceneView;
  /** The player's start values and meta tables. */
  il5: PlayerTables;
  /** Shader variants that are compiled before they show. */
  psh6: VariantLists;
  /** Pictures that come from atlases. */
  fc7?: AtlasIndex;
}

/** How the game wants its stage. */
interface StageConfig {
  readonly scaleMode: string;
  readonly screenMode: string;
  /** Opened when there is no first screen. */
  readonly startScene: string;
  readonly physicsDebug: boolean;
}

/** Switches for drawing in 3D when the configuration has none, and the place of the one that readies the game's shaders. */
const SPACE_FLAGS = '111100';
const GAME_SHADERS = 5;

/**
 * Milliseconds for which the start waits for a file while the line is away. Without the programs' text all soldiers look
 * alike, and without the font letters are missing: nothing asks for the two later.
 */
const PATIENCE = 10_000;

/** Starts engine, framework and first screen. Made once, at the end of the game script. */
export class MainObject {
  /** The live boot configuration. */
  static p: BootConfig = {};
  /** The game's hook, called once when drawing in 3D has started. */
  static ci: (() => void) | null = null;

  /** Takes over how the page's boot data want the game to start. */
  static _p(main: Pick<typeof MainObject, 'p'>): BootConfig {
    const { boot, bare = {} } = bootData();
    main.p = boot ? readBootConfig(boot) : bare;
    ResourceRegistry.h = main.p.h ?? -1;
    return main.p;
  }

  /** The first view, or the start scene, once it stands. */
  lu: FirstView | Scene2D | null = null;
  /** Name of the first view's component. */
  readonly fgm: string | undefined;
  private readonly picture = new LoadingPicture();

  constructor(
    readonly gc: StageConfig,
    readonly fg: (new () => FirstView) | null = null,
  ) {
    const { boot, ls3, il5, psh6, fc7 = {} } = bootData();
    loader.patience = PATIENCE;
    EnginePatches.M();
    keepAsFiles({
      [PlayerCache.tablePath()]: il5,
      [gc.startScene]: ls3,
      'data/boot.json': boot,
      'data/fc7.json': fc7,
      'data/psh6.json': psh6,
    });
    useAtlases(fc7);
    const config = MainObject._p(MainObject);
    this.fgm = config.fgm;
    stage.scaleMode = gc.scaleMode;
    stage.screenMode = gc.screenMode;
    const { marks = [], ending = packages.extension } = config.ending ?? {};
    if (marks.some((mark) => navigator.userAgent.includes(mark))) packages.extension = ending;
    if (ResourceRegistry.base_url) installRemoteFallback();
    services.channel = () => ResourceRegistry.h;
    services.soundAddress = (id) => ResourceRegistry.Res(id);
    runStart(
      {
        startGroup: (next) =>
          ResourceRegistry.ls(config.sf ?? -1, { fcb: () => loadStartPack(config.pack, next) }),
        picture: (next) => this.picture.find(next, config.lbg),
        engine: (next) => startDisplay(config, next),
        background: (next) => this.picture.show(next),
        space: (next) => {
          if (config.dsh || isOn(config.opt3 ?? SPACE_FLAGS, GAME_SHADERS)) ShaderSources.IS();
          startSpace();
          MainObject.ci?.();
          next();
        },
        physics: (next) => startPhysics(config, gc.physicsDebug, next),
        spacePatches: (next) => {
          EnginePatches.i3();
          next();
        },
        shaderText: (next) => ShaderSources.ready(config.dsh, next),
        nameMap: (next) => loadNameMap(next, config.mf ?? false),
        drawingReady: (next) => {
          config.ready?.();
          next();
        },
        registry: (next) => {
          if (boot) ResourceRegistry.init(boot);
          next();
        },
        pools: (next) => InstancePools.initPools(() => waitForSave(next)),
        firstView: (next) =>
          openFirstView(this.fg, this.fgm ?? 'Main', gc.startScene, (view) => {
            this.lu = view;
            this.picture.fade();
            next();
          }),
        startView: (next) => {
          loader.patience = 0;
          if (this.lu && 'start' in this.lu) this.lu.start();
          reportStart();
          if (config.psh) {
            ShaderPrewarm.parsePSh(psh6);
            // All in the queue at once, the first level's programs in front.
            for (const group of new Set([config.sf ?? -1, ...ResourceRegistry.groups.folders.keys()]))
              ShaderPrewarm.pShForRes(() => {}, group, config.psh);
          }
          next();
        },
        preload: (next) => preloadGroups(next, config.pf),
      },
      () => {
        if (this.lu && 'onStartEnd' in this.lu) this.lu.onStartEnd?.();
      },
    );
  }

  /** The picture behind the first view, while there is one. */
  get sp(): ImageNode | null {
    return this.picture.node;
  }
}

/** Whoever loads one of these addresses gets the boot data's own object. */
function keepAsFiles(sections: Record<string, unknown>): void {
  for (const [url, section] of Object.entries(sections)) if (section) loader.put(url, section);
}

function bootData(): BootData {
  return (globalThis as unknown as { MediaMetaMap: BootData }).MediaMetaMap;
}
