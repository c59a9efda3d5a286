import type { ClipName } from '../states';
import { skill } from './far-clips';
import { attack, carried, down, hit, up } from './near-clips';
import type { Motion } from './pose';
import { run } from './run';
import { dead, idle, win } from './shared-clips';
import { STANCES, type Stance } from './stances';

/** `blow` in seconds: when the weapon hits or the shot leaves. */
export function motionsFor(clips: readonly ClipName[], stance: Stance, blow: number): Record<string, Motion> {
  const base = STANCES[stance];
  const makers: Record<ClipName, () => Motion> = {
    idle: () => idle(base),
    idle2: () => carried(base),
    run: () => run(base),
    attack: () => attack(base, stance, blow),
    skill: () => skill(base, stance, blow),
    hit: () => hit(base),
    up: () => up(base),
    down: () => down(base),
    dead: () => dead(base),
    win: () => win(base),
  };
  return Object.fromEntries(clips.map((clip) => [clip, makers[clip]()]));
}
