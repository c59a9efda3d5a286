import type { AnimatorState } from '../../scene3d';
import { isFar, type SoldierModel } from './models';

const ALL = ['attack', 'dead', 'down', 'hit', 'idle', 'idle2', 'run', 'skill', 'up', 'walk', 'win'];
const RUNNER_ORDER = ['run', 'dead', 'down', 'hit', 'idle', 'idle2', 'attack', 'skill', 'up', 'walk', 'win'];

/** Animator state in which a ranged soldier starts, by model id; "win" for ids that aren't listed. */
const FIRST_OF_FAR: Record<number, string> = {
  2002: 'run',
  2003: 'idle',
  2009: 'attack',
  2014: 'run',
  2015: 'run',
};

/** Clips of melee and of ranged soldiers. All other animator states play "idle"; the game never sets them. */
const NEAR_CLIPS = ['idle', 'idle2', 'run', 'attack', 'hit', 'up', 'down', 'dead', 'win'] as const;
const FAR_CLIPS = ['idle', 'skill', 'dead', 'win'] as const;
export type ClipName = (typeof NEAR_CLIPS | typeof FAR_CLIPS)[number];

export const clipsOf = (model: SoldierModel): readonly ClipName[] => (isFar(model) ? FAR_CLIPS : NEAR_CLIPS);

export function animatorStates(model: SoldierModel): AnimatorState[] {
  const clips: readonly string[] = clipsOf(model);
  return stateNames(model).map((name) => ({ name, clip: clips.includes(name) ? name : 'idle' }));
}

function stateNames(model: SoldierModel): string[] {
  if (isFar(model)) {
    const first = FIRST_OF_FAR[model.id] ?? 'win';
    return [first, ...ALL.filter((name) => name !== first)];
  }
  if (model.id === 1001 || model.id === 1003) return RUNNER_ORDER;
  if (model.id === 1011) return ALL.filter((name) => name !== 'skill');
  if (model.id === 1012 || model.id === 1013)
    return ALL.flatMap((name) => (name === 'skill' ? [name, 'skin'] : name));
  return ALL;
}
