/*
 * Builds weapons that shoot, cast or are thrown, all fixed to the left hand. They are modelled
 * around the grip at the origin, with y up and z forward, and `inHand` then scales them and moves
 * them to the fist. Long round parts that point forward are drawn as upright profiles and laid
 * along z by `barrel`. Neighbouring pieces overlap a little to hide their joints, so their
 * positions depend on one another.
 */
import type { Triple } from '../../../scene3d';
import { pairs, triples } from '../../kit/shapes/number-lists';
import { ball, lathe, type Profile, plate, softBox, tube } from '../../kit/shapes/primitives';
import { placed, type Shape } from '../../kit/shapes/shape';
import type { Figure } from './figure';
import { inHand } from './swords';

/**
 * Must stay the bone whose resting place `inHand` uses; with another one the weapon would start in
 * the fist but move with a different part of the body.
 */
const HAND = 'L Hand';

/** A round shape along the z axis. The profile runs from back to front. */
const barrel = (profile: Profile, sides = 10): Shape => placed(lathe(profile, sides), { turn: [90, 0, 0] });

export function bow(figure: Figure, wood: string, tips: string, cord: string, size = 1): void {
  // `side` changes only y, so the two limbs mirror each other and meet in the fist at z = 0.03.
  const limb = (side: number): Triple[] => [
    [0, 0, 0.03],
    [0, side * 0.14, 0.05],
    [0, side * 0.3, -0.01],
    [0, side * 0.4, -0.12],
    [0, side * 0.47, -0.1],
  ];
  for (const side of [1, -1]) {
    figure.add(inHand(tube(limb(side), [0.036, 0.038, 0.032, 0.026, 0.016], 6), size), wood, HAND);
    figure.add(inHand(placed(ball(0.034, 6, 4), { at: [0, side * 0.465, -0.1] }), size), tips, HAND);
  }
  // The ends at 0.46 lie inside the balls on the tips, which are centred at 0.465.
  const string = tube(triples([0, 0.46, -0.1, 0, 0, -0.13, 0, -0.46, -0.1]), 0.008, 4);
  figure.add(inHand(string, size), cord, HAND);
}

export function crossbow(figure: Figure, wood: string, metal: string, bolt: string, size = 1): void {
  figure.add(inHand(placed(softBox([0.08, 0.09, 0.5], 0.025), { at: [0, 0.03, 0.14] }), size), wood, HAND, {
    crease: 80,
  });
  const arms = tube(
    triples([-0.3, 0.05, 0.2, -0.16, 0.05, 0.34, 0, 0.05, 0.37, 0.16, 0.05, 0.34, 0.3, 0.05, 0.2]),
    [0.02, 0.034, 0.04, 0.034, 0.02],
    6,
  );
  figure.add(inHand(arms, size), metal, HAND);
  // The point starts at z = 0.4, exactly where the bolt's shaft ends: that is 0.4 long around z =
  // 0.2, so it runs from 0 to 0.4.
  figure.add(
    inHand(placed(lathe(pairs([0.05, 0, 0, 0.13]), 5), { at: [0, 0.08, 0.4], turn: [90, 0, 0] }), size),
    bolt,
    HAND,
  );
  // The underside is at 0.09 - 0.015 = 0.075, the same height as the top of the stock at 0.03 +
  // 0.045, so the bolt rests on it.
  figure.add(inHand(placed(softBox([0.03, 0.03, 0.4], 0.01), { at: [0, 0.09, 0.2] }), size), bolt, HAND);
}

/** A toy gun: stock, body, muzzle ring and a lit chamber. */
export function gun(figure: Figure, body: string, muzzle: string, light: string, size = 1, long = 1): void {
  // `long` moves only the front of the barrel and the muzzle ring; body and stock keep their size.
  // It must stay above 0.46, or the barrel's front at `front - 0.06` falls behind its start at
  // 0.17.
  const front = 0.5 * long;
  figure.add(inHand(placed(softBox([0.1, 0.15, 0.34], 0.03), { at: [0, 0.05, 0.03] }), size), body, HAND, {
    crease: 80,
  });
  figure.add(
    inHand(placed(softBox([0.075, 0.13, 0.17], 0.025), { at: [0, -0.02, -0.2], turn: [14, 0, 0] }), size),
    body,
    HAND,
    { crease: 80 },
  );
  figure.add(
    inHand(
      placed(
        barrel([
          [0, 0.16],
          [0.055, 0.17],
          [0.055, front - 0.06],
        ]),
        { at: [0, 0.06, 0] },
      ),
      size,
    ),
    muzzle,
    HAND,
  );
  // The profile goes over the lip and then back to the axis, which leaves a hollow mouth. With
  // `long` = 1 the lip is at 0.53 and the bottom of the hollow at 0.47.
  const ring: Profile = [
    [0.05, front - 0.08],
    [0.085, front - 0.07],
    [0.095, front + 0.02],
    [0.055, front + 0.03],
    [0, front - 0.03],
  ];
  figure.add(inHand(placed(barrel(ring), { at: [0, 0.06, 0] }), size), light, HAND, { crease: 50 });
  figure.add(inHand(placed(ball([0.062, 0.05, 0.09], 8, 5), { at: [0, 0.135, 0.05] }), size), light, HAND);
}

/** A cannon with a wide mouth, carried on the shoulder. */
export function cannon(figure: Figure, body: string, rings: string, mouth: string, size = 1): void {
  // Lifts the barrel and its rings off the fist. The shift happens inside `inHand`, so it grows
  // with `size` and the pieces stay together.
  const place = (shape: Shape) => inHand(placed(shape, { at: [0.02, 0.17, -0.08] }), size);
  figure.add(
    place(barrel(pairs([0, -0.36, 0.1, -0.34, 0.13, -0.24, 0.115, 0.1, 0.13, 0.42]), 10)),
    body,
    HAND,
  );
  // Pairs of position along the barrel and radius. The rings start and end at radius 0.1, below
  // the body's surface, so no gap shows at their edges.
  for (const [at, radius] of pairs([-0.18, 0.145, 0.12, 0.135])) {
    figure.add(
      place(
        barrel(
          [
            [0.1, at - 0.04],
            [radius + 0.008, at],
            [0.1, at + 0.04],
          ],
          10,
        ),
      ),
      rings,
      HAND,
      { crease: 50 },
    );
  }
  figure.add(place(barrel(pairs([0.12, 0.38, 0.175, 0.4, 0.185, 0.47, 0.13, 0.48]), 10)), rings, HAND, {
    crease: 50,
  });
  // Closes the barrel with a funnel from the rim at 0.478 back to the axis at 0.42. Its radius of
  // 0.135 reaches just under the end of the mouth ring, at 0.13.
  figure.add(place(barrel(pairs([0.135, 0.478, 0.09, 0.44, 0, 0.42]), 10)), mouth, HAND);
  // Does not use `place`: the handle stays in the fist and reaches up to 0.11, into the underside
  // of the barrel.
  figure.add(inHand(placed(softBox([0.05, 0.16, 0.06], 0.015), { at: [0, 0.03, 0] }), size), rings, HAND, {
    crease: 80,
  });
}

/** A staff with a stone held by claws. */
export function staff(figure: Figure, wood: string, claws: string, stone: string, size = 1): void {
  figure.add(
    inHand(
      tube(triples([0, -0.42, 0, 0.01, 0, 0, -0.01, 0.3, 0, 0, 0.56, 0]), [0.024, 0.03, 0.03, 0.04], 7),
      size,
    ),
    wood,
    HAND,
  );
  // The stone's lower tip is at 0.76 - 0.13 = 0.63, above the end of the wood at 0.56, so only the
  // claws seem to hold it.
  const gem = lathe(pairs([0, -0.13, 0.1, -0.02, 0.085, 0.06, 0, 0.16]), 6);
  figure.add(inHand(placed(gem, { at: [0, 0.76, 0] }), size), stone, HAND, { crease: 20 });
  for (const turn of [0, 120, 240]) {
    // At height 0.74 the claw's inner side is at 0.13 - 0.026 = 0.104, just outside the stone's
    // widest radius of 0.1. A bigger stone needs wider claws.
    const claw = tube(
      triples([0, 0.54, 0, 0, 0.6, 0.1, 0, 0.74, 0.13, 0, 0.84, 0.07]),
      [0.035, 0.034, 0.026, 0],
      5,
    );
    figure.add(inHand(placed(claw, { turn: [0, turn, 0] }), size), claws, HAND);
  }
}

export function slingshot(figure: Figure, wood: string, band: string, stone: string, size = 1): void {
  figure.add(inHand(lathe(pairs([0, -0.12, 0.036, -0.11, 0.04, 0.12]), 7), size), wood, HAND);
  for (const side of [1, -1]) {
    const prong = tube(
      [
        [0, 0.09, 0],
        [side * 0.09, 0.16, 0],
        [side * 0.13, 0.33, 0],
      ],
      [0.042, 0.04, 0.036],
      6,
    );
    figure.add(inHand(prong, size), wood, HAND);
    // The rear end lies 0.04 from the middle, inside the stone's radius of 0.06, so the stone
    // covers both ends of the band.
    const rubber = tube(
      [
        [side * 0.13, 0.3, 0],
        [side * 0.04, 0.27, -0.13],
      ],
      0.018,
      4,
    );
    figure.add(inHand(rubber, size), band, HAND);
  }
  figure.add(inHand(placed(ball(0.06, 8, 5), { at: [0, 0.27, -0.13] }), size), stone, HAND);
}

/** A round bomb with a burning fuse, held up to be thrown. */
export function bomb(figure: Figure, body: string, ring: string, spark: string, size = 1): void {
  figure.add(inHand(placed(ball(0.15, 10, 7), { at: [0.02, 0.18, 0.02] }), size), body, HAND);
  figure.add(
    inHand(placed(lathe(pairs([0.05, 0, 0.055, 0.05, 0, 0.055]), 7), { at: [0.02, 0.31, 0.02] }), size),
    ring,
    HAND,
    { crease: 50 },
  );
  figure.add(
    inHand(tube(triples([0.02, 0.34, 0.02, 0.04, 0.42, 0.02, 0.09, 0.45, 0.02]), 0.014, 4), size),
    ring,
    HAND,
  );
  // Even points are far out and odd ones close in, which gives six rays. Point 0 is at (0, 0.085),
  // and point 1, 30 degrees on, at about (0.018, 0.03).
  const star = Array.from({ length: 12 }, (_, i): [number, number] => {
    const [angle, radius] = [(i / 12) * Math.PI * 2, i % 2 ? 0.035 : 0.085];
    return [Math.sin(angle) * radius, Math.cos(angle) * radius];
  });
  figure.add(inHand(placed(plate(star, 0.04, 0.5, 0.015), { at: [0.1, 0.46, 0.02] }), size), spark, HAND, {
    crease: 30,
  });
}
