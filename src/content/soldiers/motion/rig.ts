import type { Quadruple, Triple } from '../../../scene3d';
import { after, between, turned, turnOf } from '../../kit/turns';
import { dot, minus, plus, times, unit } from '../../kit/vectors';
import { jointAt } from './joints';
import type { Pose } from './pose';

interface Placed {
  at: Triple;
  turn: Quadruple;
}
export type Placement = Map<string, Placed>;

/** Position of the right hand on the weapon, relative to the left hand; null if the right hand moves by itself. */
export type SecondGrip = Triple | null;

/** Calculates position and rotation of all bones, in the model's space. */
export function placeBones(pose: Pose, second: SecondGrip): Placement {
  const placed: Placement = new Map();
  const put = (bone: string, at: Triple, turn: Quadruple) => placed.set(bone, { at, turn });
  const below = (bone: string, parent: string, turn?: Quadruple) => {
    const holder = placed.get(parent)!;
    put(bone, seenFrom(holder, parent, jointAt(bone)), turn ?? holder.turn);
  };

  const hipsTurn = turnOf(pose.hipsTurn);
  put('Pelvis', plus(jointAt('Pelvis'), pose.hips), hipsTurn);
  const chestTurn = after(hipsTurn, turnOf(pose.chest));
  below('Spine', 'Pelvis', chestTurn);
  below('Neck', 'Spine');
  below('Head', 'Neck', after(chestTurn, turnOf(pose.head)));

  const chest = placed.get('Spine')!;
  const handL = { at: seenFrom(chest, 'Spine', pose.handL), turn: after(chestTurn, turnOf(pose.handLTurn)) };
  const handR = second
    ? { at: plus(handL.at, turned(second, handL.turn)), turn: handL.turn }
    : { at: seenFrom(chest, 'Spine', pose.handR), turn: after(chestTurn, turnOf(pose.handRTurn)) };
  for (const side of ['L', 'R'] as const) {
    const hand = side === 'L' ? handL : handR;
    below(`${side} Clavicle`, 'Neck');
    below(`${side} UpperArm`, `${side} Clavicle`);
    const outwards: Triple = [side === 'L' ? 0.7 : -0.7, -0.6, -0.5];
    bendLimb(
      placed,
      [`${side} UpperArm`, `${side} Forearm`, `${side} Hand`],
      hand,
      turned(outwards, chestTurn),
    );

    const foot = {
      at: plus(jointAt(`${side} Foot`), side === 'L' ? pose.footL : pose.footR),
      turn: turnOf(side === 'L' ? pose.footLTurn : pose.footRTurn),
    };
    below(`${side} Thigh`, 'Pelvis');
    bendLimb(placed, [`${side} Thigh`, `${side} Calf`, `${side} Foot`], foot, turned([0, 0.1, 1], hipsTurn));
    below(`${side} Toe0`, `${side} Foot`);
  }
  return placed;
}

/** Position of a point of the resting figure after a bone has moved it. */
export function seenFrom(holder: Placed, bone: string, point: Triple): Triple {
  return plus(holder.at, turned(minus(point, jointAt(bone)), holder.turn));
}

/** Rotates and, if needed, stretches a limb: its end reaches the target, its middle joint points towards `pole`. */
function bendLimb(placed: Placement, [top, middle, end]: string[], target: Placed, pole: Triple): void {
  const start = placed.get(top)!;
  const [a, b, c] = [top, middle, end].map(jointAt);
  const upper = Math.hypot(...minus(b, a));
  const lower = Math.hypot(...minus(c, b));
  const way = minus(target.at, start.at);
  const distance = Math.max(0.02, Math.hypot(...way));
  const along = unit(way);
  const stretch = Math.max(1, distance / (upper + lower));
  const reach = (distance * distance + upper * upper - lower * lower) / (2 * distance);
  const part = stretch > 1 ? upper * stretch : Math.min(upper, Math.max(-upper, reach));
  const height = Math.sqrt(Math.max(0, (upper * stretch) ** 2 - part * part));
  const side = unit(minus(pole, times(along, dot(pole, along))));
  const joint = plus(start.at, plus(times(along, part), times(side, height)));
  start.turn = aimed(start.turn, minus(b, a), minus(joint, start.at));
  placed.set(middle, { at: joint, turn: aimed(start.turn, minus(c, b), minus(target.at, joint)) });
  placed.set(end, target);
}

/** Adjusts the rotation `turn` so that it maps the direction `rest` to `wanted`. */
export function aimed(turn: Quadruple, rest: Triple, wanted: Triple): Quadruple {
  return after(between(turned(rest, turn), wanted), turn);
}
