import type { ClipName } from '../states';
import { carried, down, hit, up } from './near-clips';
import type { Motion } from './pose';
import { run } from './run';
import { dead, idle, win } from './shared-clips';
import { skill } from './shots';
import { STANCES, type Stance } from './stances';
import { attack } from './strikes';

/** Creates the motions for these clips. `blow` is the time of the hit or the shot in seconds. */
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
