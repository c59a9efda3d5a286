import { findHost, host } from '../../engine';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerCache } from '../save/player-cache';
import type { BootConfig, BootSection } from './boot-section';

/** Settles the live boot configuration, which stays in the boot data: preload list and the group that it begins with. */
export function readBootConfig(section: BootSection): BootConfig {
  const config = section.m2;
  config.mf = section.pub?.mf;
  // Only a build for an app's channel looks for that app: a browser may use such names for something else.
  if ((config.h ?? -1) >= 0)
    Object.assign(host, findHost(navigator.userAgent, globalThis as Record<string, unknown>));
  ResourceRegistry.i1(section);
  PlayerCache.i(config);
  // The player's own list goes before the configured one, a forced list before both.
  config.pf = config.dp || PlayerCache.getPf() || config.pf;
  config.sf = ResourceRegistry.groups.firstPass(config.pf)[0];
  return config;
}
