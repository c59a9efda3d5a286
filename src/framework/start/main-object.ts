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

/** Data in the global variable `MediaMetaMap`, which is set before the game starts. */
export interface BootData {
  boot?: BootSection;
  /** Configuration for a game without a `boot` section. */
  bare?: BootConfig;
  /** The scene to open if there is no first screen. */
  ls3?: SceneView;
  /** Definitions of the game's items and tasks, and a new player's values. */
  il5: PlayerTables;
  /** Shader variants that can be compiled before anything is drawn with them. */
  psh6: VariantLists;
  /** Names of the pictures in each atlas file. */
  fc7?: AtlasIndex;
}

/** Settings that the game passes to `MainObject`. */
interface StageConfig {
  readonly scaleMode: string;
  readonly screenMode: string;
  /** Path of the scene to open if there is no first screen. */
  readonly startScene: string;
  readonly physicsDebug: boolean;
}

/** Default for the boot setting `opt3`. `GAME_SHADERS` is the position of the switch for the game's own shaders. */
const SPACE_FLAGS = '111100';
const GAME_SHADERS = 5;

/**
 * Milliseconds for which the start-up requests a failed file again and again. Without the shader text and the font,
 * which aren't requested later, all soldiers look alike and letters are missing.
 */
const PATIENCE = 10_000;

/** Starts the engine, the framework and the first screen. Created once, at the end of the game script. */
export class MainObject {
  /** The current boot configuration. */
  static p: BootConfig = {};
  /** Hook of the game, called once when 3D rendering has started. */
  static ci: (() => void) | null = null;

  /** Reads the boot configuration from the boot data and stores it in `main.p`. */
  static _p(main: Pick<typeof MainObject, 'p'>): BootConfig {
    const { boot, bare = {} } = bootData();
    main.p = boot ? readBootConfig(boot) : bare;
    ResourceRegistry.h = main.p.h ?? -1;
    return main.p;
  }

  /** The first screen or, if there is none, the start scene. Null until it is ready. */
  lu: FirstView | Scene2D | null = null;
  /** Name of the UI component for the first screen. */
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
            // Queues the shaders of all content groups for compilation. The group for the first level comes first.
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

  /** Node that shows the loading picture on the stage; null if there is none. */
  get sp(): ImageNode | null {
    return this.picture.node;
  }
}

/** Puts parts of the boot data into the loader's cache, by address. Loading them then needs no request. */
function keepAsFiles(sections: Record<string, unknown>): void {
  for (const [url, section] of Object.entries(sections)) if (section) loader.put(url, section);
}

function bootData(): BootData {
  return (globalThis as unknown as { MediaMetaMap: BootData }).MediaMetaMap;
}
