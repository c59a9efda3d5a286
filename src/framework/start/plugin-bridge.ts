import { host, type PlatformObject } from '../../engine';
import { LoadFacade } from '../resources/load-facade';

/** The engine that an app offers as a plugin, as far as it is needed: it brings a collision library along. */
interface PluginEngine {
  /** While it is on, the engine draws frames of its own. */
  frameSystem: boolean;
  registerComponent(name: string, type: new () => BridgeComponent): void;
  loadSettings(address: string): Promise<void>;
  loadModule(address: string): Promise<void>;
  /** Answers once its main object is ready. */
  createMain(width: number, height: number): Promise<{ add(resource: unknown): void }>;
  loadResource(address: string): Promise<unknown>;
  start(): void;
  /** Its own work, by name. */
  systems: Record<string, () => void>;
  /** Where it is kept while it is silenced. */
  ownSystems?: Record<string, () => void>;
  isBridged: boolean;
}

interface BridgeComponent {
  onStart(): void;
  onStop(): void;
}

type Plugin = (systemInfo: unknown, settings: typeof SETTINGS) => PluginEngine;

/** What an app with such a plugin has. */
interface PluginPlatform extends PlatformObject {
  loadPlugin(name: string, options: object): Promise<Plugin>;
  /** Where the plugin's engine is found by others. */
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
/** Milliseconds after which an app that does not answer counts as one without the plugin. */
const PATIENCE = 30_000;

/** Fetches a collision library from an engine that an app offers as a plugin. */
export class EnginePluginBridge {
  /** Addresses for builds that have such an app. */
  static readonly addresses = {
    plugin: '',
    prefix: '',
    modules: [] as string[],
    resources: [] as string[],
  };

  /** Done when the engine's main object is ready; fails without one, or when a step of it fails or never ends. */
  static m(): Promise<void> {
    const late = LoadFacade.delay(PATIENCE).then(() => {
      throw new Error('The plugin does not answer');
    });
    return Promise.race([EnginePluginBridge.start(host.platform as PluginPlatform | null), late]);
  }

  /** Makes the component that keeps the engine quiet known to it, once the platform's object has the engine. */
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
