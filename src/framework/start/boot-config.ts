import { findHost, host } from '../../engine';
import { ResourceRegistry } from '../resources/resource-registry';
import { PlayerCache } from '../save/player-cache';
import type { BootConfig, BootSection } from './boot-section';

/** Completes the boot configuration in place and returns it: chooses the preload list and its first group. */
export function readBootConfig(section: BootSection): BootConfig {
  const config = section.m2;
  config.mf = section.pub?.mf;
  // In a plain browser, a global variable with the name of a phone app's API object may be something else.
  if ((config.h ?? -1) >= 0)
    Object.assign(host, findHost(navigator.userAgent, globalThis as Record<string, unknown>));
  ResourceRegistry.i1(section);
  PlayerCache.i(config);
  // The preload list: the forced one if there is one, else the player's own, else the configured one.
  config.pf = config.dp || PlayerCache.getPf() || config.pf;
  config.sf = ResourceRegistry.groups.firstPass(config.pf)[0];
  return config;
}
