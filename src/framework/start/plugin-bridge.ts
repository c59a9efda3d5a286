import { host, type PlatformObject } from '../../engine';
import { LoadFacade } from '../resources/load-facade';

/** An engine with a collision library that some phone apps offer as a plugin. Only members used here are declared. */
interface PluginEngine {
  /** Whether the engine runs a frame loop of its own. */
  frameSystem: boolean;
  registerComponent(name: string, type: new () => BridgeComponent): void;
  loadSettings(address: string): Promise<void>;
  loadModule(address: string): Promise<void>;
  /** Creates the engine's main object, to which the loaded resources are added. */
  createMain(width: number, height: number): Promise<{ add(resource: unknown): void }>;
  loadResource(address: string): Promise<unknown>;
  start(): void;
  /** The functions that do the engine's work, by name. `EnginePluginBridge` replaces them by empty ones. */
  systems: Record<string, () => void>;
  /** The original functions of `systems`, kept when these are replaced by empty ones. */
  ownSystems?: Record<string, () => void>;
  isBridged: boolean;
}

interface BridgeComponent {
  onStart(): void;
  onStop(): void;
}

type Plugin = (systemInfo: unknown, settings: typeof SETTINGS) => PluginEngine;

/** API object of a phone app that offers an engine as a plugin. */
interface PluginPlatform extends PlatformObject {
  loadPlugin(name: string, options: object): Promise<Plugin>;
  /** The plugin's engine. `EnginePluginBridge` stores it here when the plugin is loaded. */
  engine?: PluginEngine;
}

const ALL_MEET = 'f'.repeat(256);
const SETTINGS = {
  globalSetting: {
    baseURL: '',
    designWidth: 1280,
    designHeight: 720,
    logFilter: '',
    logLevel: 3,
    layers: new Array<string>(31).fill(''),
    physics3DLayerCollisionMatrix: ALL_MEET,
    physics2DLayerCollisionMatrix: ALL_MEET,
    backupURLs: [],
    globalHTTPRetry: 0,
    useEngineSubcontext: false,
    workerPath: '',
    defaultSceneType: '3D',
    audio: { globalVolume: 1, maxRealVoices: 20 },
  },
};

const COMPONENT = 'S2';
/** Milliseconds after which starting the plugin counts as failed. */
const PATIENCE = 30_000;

/** Starts a phone app's plugin engine, for its collision library only: all other work of the engine is switched off. */
export class EnginePluginBridge {
  /** Addresses of the plugin and its files. Only filled in by builds for a phone app with the plugin. */
  static readonly addresses = {
    plugin: '',
    prefix: '',
    modules: [] as string[],
    resources: [] as string[],
  };

  /** Loads the plugin and starts its engine. Rejects if there is no plugin, a step fails or takes too long. */
  static m(): Promise<void> {
    const late = LoadFacade.delay(PATIENCE).then(() => {
      throw new Error('The plugin does not answer');
    });
    return Promise.race([EnginePluginBridge.start(host.platform as PluginPlatform | null), late]);
  }

  /** Registers a component that, once started, replaces the engine's functions by empty ones and starts the engine. */
  static n(): void {
    const platform = host.platform as PluginPlatform;
    const engine = platform.engine!;
    engine.registerComponent(
      COMPONENT,
      class implements BridgeComponent {
        onStart(): void {
          engine.isBridged = true;
          engine.ownSystems = { ...engine.systems };
          for (const name of Object.keys(engine.systems)) engine.systems[name] = () => {};
          platform.engine = engine;
          engine.start();
        }
        onStop(): void {
          engine.isBridged = false;
        }
      },
    );
  }

  private static async start(platform: PluginPlatform | null): Promise<void> {
    if (!platform?.loadPlugin) throw new Error('No app with a plugin');
    const { plugin, prefix, modules, resources } = EnginePluginBridge.addresses;
    const options = { enableRequireHostModule: true, customEnv: { wx: platform } };
    const create = await platform.loadPlugin(plugin, options);
    const engine = create(platform.getSystemInfoSync?.(), SETTINGS);
    platform.engine = engine;
    EnginePluginBridge.n();
    await engine.loadSettings(SETTINGS.globalSetting.baseURL || prefix);
    engine.frameSystem = false;
    for (const address of modules) await engine.loadModule(address);
    const main = await engine.createMain(720, 1280);
    for (const address of resources) {
      const add = (resource: unknown) => main.add(resource);
      engine.loadResource(address).then(add).catch(console.error);
    }
  }
}
