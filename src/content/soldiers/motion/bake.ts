import type { ClipSource, PoseSource } from '../../../scene3d';
import { fullName } from '../skeleton/bones';
import { jointAt, POSED_BONES } from './joints';
import type { Motion } from './pose';
import { type Placement, placeBones, type SecondGrip } from './rig';
import { Swing } from './swing';

/** Converts motions into frames with the pose of each bone. `size` scales the figure, which is 1.6 units high at 1. */
export function bakePoses(
  name: string,
  motions: Record<string, Motion>,
  size: number,
  second: SecondGrip,
): PoseSource {
  const rest = POSED_BONES.flatMap((bone) => [0, 0, 0, 1, ...jointAt(bone).map((value) => value * size)]);
  const clips = Object.entries(motions).map(([clip, motion]) => bakeClip(clip, motion, size, second));
  return { name, bones: POSED_BONES.map(fullName), rest, clips };
}

function bakeClip(name: string, motion: Motion, size: number, second: SecondGrip): ClipSource {
  const { length, loop, rate, wind } = motion;
  const count = Math.max(2, Math.round(length * rate) + 1);
  const step = length / (count - 1);
  const swing = new Swing(wind);
  const frames: number[] = [];
  // Simulates a looping clip four times and keeps the last round, in which capes and crests end as they began.
  for (let round = loop ? -3 : 0; round <= 0; round++) {
    for (let i = 0; i < count; i++) {
      const placement = placeBones(motion.pose(i * step), second);
      swing.follow(placement, i === 0 ? 0 : step);
      if (round === 0) frames.push(...numbersOf(placement, size));
    }
  }
  if (loop)
    frames.splice(-frames.length / count, frames.length / count, ...frames.slice(0, frames.length / count));
  return { name, loop, length, frames };
}

function numbersOf(placement: Placement, size: number): number[] {
  return POSED_BONES.flatMap((bone) => {
    const { at, turn } = placement.get(bone)!;
    return [...turn, ...at.map((value) => value * size)];
  });
}
