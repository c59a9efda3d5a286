import { type AtlasIndex, loadFont, useAtlases } from '../../display';
import { loader } from '../../engine';
import { services } from '../../fgui';
import { type ComponentClass, packages, root, type UIComponent } from '../../ui';
import type { Next } from '../frame/step-runner';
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
import { isOn } from './flags';
import { LoadingPicture } from './loading-picture';
import { loadNameMap } from './name-map';
import { startPhysics } from './physics-start';
import { preloadGroups } from './preload';
import { waitForSave } from './save-wait';
import { runStart } from './start-graph';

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

/** The first screen; `start` goes on with the game. */
export type FirstView = UIComponent & { start(): void };

/** Switches for drawing in 3D when the configuration has none, and the place of the one that readies the game's shaders. */
const SPACE_FLAGS = '111100';
const GAME_SHADERS = 5;

const FIRST_PACKAGE = 'loading/Loading';
/** Letters of all screens. */
const FONT = ['Game', 'fonts/game.otf'] as const;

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

  /** The first view once it stands. */
  lu: FirstView | null = null;
  private readonly picture = new LoadingPicture();

  constructor(
    { boot, il5, psh6, fc7 = {} }: BootData,
    private readonly fg: new () => FirstView,
  ) {
    EnginePatches.M();
    loader.put(PlayerCache.tablePath(), il5);
    useAtlases(fc7);
    const config = MainObject._p(boot);
    services.channel = () => ResourceRegistry.h;
    services.soundAddress = (id) => ResourceRegistry.Res(id);
    runStart(
      {
        picture: (next) => this.picture.find(next, config.lbg),
        engine: (next) => startDisplay(config.c, next),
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
        registry: (next) => {
          ResourceRegistry.init(boot);
          next();
        },
        pools: (next) => InstancePools.initPools(() => waitForSave(next)),
        firstView: (next) => this.showFirstView(next, config.fgm ?? 'Main'),
        startView: (next) => {
          this.lu?.start();
          if (config.psh) {
            ShaderPrewarm.parsePSh(psh6);
            ShaderPrewarm.pShForRes(() => {}, config.sf ?? -1, config.psh);
          }
          next();
        },
        preload: (next) => preloadGroups(next, config.pf),
      },
      () => {},
    );
  }

  private showFirstView(next: Next, name: string): void {
    loadFont(...FONT, () => this.makeFirstView(next, name));
  }

  private makeFirstView(next: Next, name: string): void {
    packages.load(FIRST_PACKAGE, () => {
      const type = this.fg as ComponentClass;
      const [, packageName] = FIRST_PACKAGE.split('/');
      const view = packages.create(packageName, name, type) as FirstView | null;
      if (view) {
        root.cover(view);
        root.add(view);
      }
      // Without its picture the view still takes the game on.
      this.lu = view ?? new this.fg();
      this.picture.fade();
      next();
    });
  }
}
