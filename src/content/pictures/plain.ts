/*
 * Makes simple picture rows for the runner, war and tower groups: a shape in one colour, or a
 * white glow that fades out. Each row pairs a place with a function that builds and encodes its
 * SVG when called, so creating the lists draws nothing. TRACK_BOARDS and TOWER_PICTURES name some
 * of the same places with detailed drawings.
 */
import { jpg, png } from '../kit/picture';
import type { PictureRow } from './picture-row';

/**
 * The ending of `place` picks both the shape and the encoder, so it has to match the real file
 * format.
 */
const plain = (place: string, color: string, size = 64): PictureRow => [
  place,
  () => {
    // A corner radius of half the edge turns the square into a circle: size 64 gives rx 32. Other
    // endings get rx 0 and fill the square, because JPEG has no transparency to leave around a
    // circle.
    const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}"><rect width="100%" height="100%" rx="${place.endsWith('png') ? size / 2 : 0}" fill="${color}"/></svg>`;
    return place.endsWith('png') ? png(svg) : jpg(svg);
  },
];
/**
 * Fades from opaque white in the centre to transparent at the middle of each edge; the corners lie
 * beyond the gradient and stay transparent. The result is encoded as PNG whatever the place says,
 * so the place must end in png.
 */
const puff = (place: string): PictureRow => [
  place,
  () =>
    png(
      `<svg xmlns="http://www.w3.org/2000/svg" width="64" height="64"><defs><radialGradient id="g"><stop offset="0" stop-color="#fff"/><stop offset="1" stop-color="#fff" stop-opacity="0"/></radialGradient></defs><rect width="64" height="64" fill="url(#g)"/></svg>`,
    ),
];

// road4, prop, BandUpdate_01, Road, M_* and map5_2 are drawn in src/content/levels/pictures: the meshes there need
// their colours in certain places.
export const RUNNER_PLAIN: PictureRow[] = [
  plain('runner/effect_grident.png', '#ffffff80'),
  plain('runner/tex_aduup.png', '#52cc2e'),
  plain('runner/tex_ad.png', '#ff9d1f'),
  plain('runner/bg_land.jpg', '#7fd6a0'),
  plain('runner/Water_Caustic_1.jpg', '#38b6ff'),
  plain('runner/checker.jpg', '#ffffff'),
  plain('runner/end_place.png', '#ffffff80'),
  plain('runner/Box_3.jpg', '#ffc52e'),
  plain('runner/d.png', '#ff5a5a'),
  ...['boom', 'circle', 'cloud', 'clouds_magic', 'coin', 'explosion3x3', 'glow', 'grab2', 'gradient'].map(
    (n) => puff(`runner/particles/large/effect_${n}.png`),
  ),
  ...['nova_3x3', 'punch', 'ring', 'triangle', 'triangle_soft'].map((n) =>
    puff(`runner/particles/large/effect_${n}.png`),
  ),
  ...['Circle', 'circle2', 'line'].map((n) => puff(`runner/particles/light/effect_${n}.png`)),
  puff('runner/particles/light/slash_circle01.png'),
  ...['boom1', 'circle', 'gate', 'glow', 'explosion_spritesheet_3x3', 'Soft', 'confetti'].map((n) =>
    puff(`runner/particles/small/effect_${n}.png`),
  ),
  puff('runner/particles/small/halo_splash.png'),
  puff('runner/particles/small/stars.png'),
];
/**
 * The beach city is the one PNG here, so it becomes a circle while the others fill their square.
 */
export const WAR_PLAIN: PictureRow[] = [
  plain('war/ground_grass.jpg', '#7fd6a0'),
  plain('war/ground_grass2.jpg', '#f6dfae'),
  plain('war/ground_grass3.jpg', '#8fd0ff'),
  plain('war/ground_grass4.jpg', '#ffb0a0'),
  plain('war/env_bonus.jpg', '#ffb7e8'),
  plain('war/env_beachcity.png', '#f6dfae'),
  plain('war/water1.jpg', '#ffffff'),
];
/**
 * Holds each place of TOWER_PICTURES, plus the trap and the box, which have no detailed drawing
 * there.
 */
export const TOWER_PLAIN: PictureRow[] = [
  plain('tower/env1.jpg', '#35a7ff'),
  plain('tower/env2.jpg', '#7fd6a0'),
  plain('tower/env4.jpg', '#f6dfae'),
  plain('tower/room_bottom.png', '#8a94a8'),
  plain('tower/room_red.png', '#ff3b3b'),
  plain('tower/room_blue.png', '#2f8dff'),
  plain('tower/qizhi_red.png', '#ff3b3b'),
  plain('tower/qizhi_blue.png', '#2f8dff'),
  plain('tower/room.jpg', '#f6dfae'),
  plain('tower/room_0.jpg', '#dddddd'),
  plain('tower/Weapon_L1_1.png', '#38d3ff'),
  plain('tower/wea1.png', '#38d3ff'),
  plain('tower/wea3.png', '#38d3ff'),
  plain('tower/heart2.png', '#ff5a5a'),
  plain('tower/heart3.png', '#ff5a5a'),
  plain('tower/Prop_traps_1.jpg', '#8a94a8'),
  plain('tower/Box_1.jpg', '#c98b4a'),
];
