import type { Triple } from '../../../scene3d';
import type { Motion, Pose } from './pose';

const LENGTH = 0.54;
/** Fraction of the cycle in which a foot is on the ground. Below 0.5, both feet are in the air at times. */
const STAND = 0.36;
const STRIDE = 0.3;

const wave = (phase: number) => Math.sin(phase * Math.PI * 2);

/** A bouncing run: the figure hops from foot to foot, while its head stays turned forward. */
export function run(base: Pose): Motion {
  const twoHands = base.chest[1] !== 0;
  return {
    length: LENGTH,
    loop: true,
    rate: 24,
    wind: 70,
    pose(time) {
      const phase = (time / LENGTH) % 1;
      const left = foot(phase);
      const right = foot((phase + 0.5) % 1);
      // Height of the body within its bounce, 0 to 1: lowest in the middle of each foot's time on the ground.
      const bounce = 0.5 - 0.5 * Math.cos((phase - STAND / 2) * Math.PI * 4);
      const sway = wave(phase - STAND / 2 + 0.25);
      const arm = twoHands ? 0.04 : 0.17;
      return {
        ...base,
        hips: [sway * 0.025, -0.08 + bounce * 0.17, 0.02],
        hipsTurn: [8, sway * -12, sway * -5],
        chest: [8 - bounce * 8, base.chest[1] + sway * 24, sway * 6],
        head: [-12 + bounce * 8, sway * -10, sway * -4],
        handL: [base.handL[0], base.handL[1] + 0.06 + bounce * 0.04, base.handL[2] + sway * -arm],
        handR: [base.handR[0], base.handR[1] + 0.08 + bounce * 0.04, base.handR[2] + 0.04 + sway * arm * 1.3],
        footL: left.at,
        footLTurn: [left.pitch, 4, 0],
        footR: [-left.at[0], right.at[1], right.at[2]],
        footRTurn: [right.pitch, -4, 0],
      };
    },
  };
}

/** Position and pitch of a foot. At phase 0 it touches the ground in front of the body. */
function foot(phase: number): { at: Triple; pitch: number } {
  const x = -0.03;
  if (phase < STAND) {
    const part = phase / STAND;
    return {
      at: [x, part > 0.6 ? (part - 0.6) * 0.12 : 0, STRIDE * (0.9 - 2 * part)],
      pitch: -18 + part * 62,
    };
  }
  const part = (phase - STAND) / (1 - STAND);
  const forward = part * part * (3 - 2 * part);
  return {
    at: [x, 0.05 + Math.sin(part * Math.PI) * 0.2, STRIDE * (-1.1 + 2 * forward)],
    pitch: 44 + Math.sin(part * Math.PI) * 30 - forward * 62,
  };
}
