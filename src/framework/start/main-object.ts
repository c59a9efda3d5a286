import { type AtlasIndex, type Scene2D, useAtlases } from '../../display';
import { loader } from '../../engine';
import { services } from '../../fgui';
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
  boot: BootSection;
  /** The player's start values and meta tables. */
  il5: PlayerTables;
  /** Shader variants that are compiled before they show. */
  psh6: VariantLists;
  /** Pictures that come from atlases. */
  fc7?: AtlasIndex;
}

/** Switches for drawing in 3D when the configuration has none, and the place of the one that readies the game's shaders. */
const SPACE_FLAGS = '111100';
const GAME_SHADERS = 5;

/** Starts engine, framework and first screen. Made once, at the end of the game script. */
export class MainObject {
  /** The live boot configuration. */
  static p: BootConfig = {};
  /** The game's hook, called once when drawing in 3D has started. */
  static ci: (() => void) | null = null;

  /** Takes the boot data over. */
  static _p(boot: BootSection): BootConfig {
    MainObject.p = readBootConfig(boot);
    return MainObject.p;
  }

  /** The first view, or the loading scene, once it stands. */
  lu: FirstView | Scene2D | null = null;
  private readonly picture = new LoadingPicture();

  constructor(
    { boot, il5, psh6, fc7 = {} }: BootData,
    private readonly fg: (new () => FirstView) | null,
  ) {
    EnginePatches.M();
    loader.put(PlayerCache.tablePath(), il5);
    useAtlases(fc7);
    const config = MainObject._p(boot);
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
        physics: (next) => startPhysics(config, next),
        spacePatches: (next) => {
          EnginePatches.i3();
          next();
        },
        shaderText: (next) => ShaderSources.ready(config.dsh, next),
        nameMap: (next) => loadNameMap(next, config.mf ?? false),
        drawingReady: (next) => {
          boot.m2.ready?.();
          next();
        },
        registry: (next) => {
          ResourceRegistry.init(boot);
          next();
        },
        pools: (next) => InstancePools.initPools(() => waitForSave(next)),
        firstView: (next) =>
          openFirstView(this.fg, config.fgm ?? 'Main', (view) => {
            this.lu = view;
            this.picture.fade();
            next();
          }),
        startView: (next) => {
          if (this.lu && 'start' in this.lu) this.lu.start();
          reportStart();
          if (config.psh) {
            ShaderPrewarm.parsePSh(psh6);
            ShaderPrewarm.pShForRes(() => {}, config.sf ?? -1, config.psh);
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
}
