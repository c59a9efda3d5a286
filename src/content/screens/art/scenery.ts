import { captions } from '../captions';
import { type Drawing, disc, drawing, fade, glow, lettering, path, place, roundBox } from './drawing';
import { soldier, uniforms } from './soldier';

/** Height of full-screen backgrounds, in stage units. Only the tallest screens show more than the middle part. */
export const BACKDROP_HEIGHT = 1420;

const cloud = (x: number, y: number, scale: number, alpha = 0.95) =>
  `<g transform="translate(${x} ${y}) scale(${scale})" opacity="${alpha}">${[
    disc(40, 50, 30, '#ffffff'),
    disc(80, 36, 40, '#ffffff'),
    disc(124, 48, 32, '#ffffff'),
    roundBox(12, 48, 142, 34, 17, '#ffffff'),
    roundBox(24, 66, 118, 16, 8, '#d8f0ff'),
  ].join('')}</g>`;

const hill = (data: string, light: string, dark: string) => path(data, fade(light, dark));

/** Stripe across the track, between two values of y. */
function stripe(from: number, to: number): string {
  const edge = (y: number) => 258 - (258 * (y - 900)) / 520;
  return path(`M${edge(from)} ${from}H${640 - edge(from)}L${640 - edge(to)} ${to}H${edge(to)}Z`, '#ffe2a8');
}

/** Landscape with a bright sky and the track. */
const landscape = [
  `<rect width="640" height="${BACKDROP_HEIGHT}" fill="${fade('#1f8dff', '#5fbcff', '#c9efff', '#eaf9ff')}"/>`,
  disc(320, 560, 420, glow('#ffffff90', '#ffffff30', '#ffffff00')),
  cloud(20, 250, 1.1),
  cloud(430, 330, 0.9),
  cloud(400, 120, 1.3, 0.7),
  cloud(-50, 500, 0.8, 0.8),
  cloud(520, 560, 0.8, 0.8),
  hill('M0 850Q150 750 330 840T640 800V1420H0Z', '#a8e8b8', '#7fd6a0'),
  hill('M0 930Q200 860 400 920T640 900V1420H0Z', '#8fdfa8', '#5fc088'),
  path('M250 900H390L680 1420H-40Z', '#3f7bd9'),
  path('M258 900H382L640 1420H0Z', fade('#fff3d6', '#ffe9bd')),
  ...[930, 1004, 1110, 1254].map((y, at) => stripe(y, y + 32 + at * 28)),
].join('');

const troop = [
  place(soldier(uniforms.green, 'bow', '#ffc52e'), 46, 836, 1.15),
  place(soldier(uniforms.red, 'sword'), 410, 836, 1.15),
  place(soldier(uniforms.blue, 'sword', '#ff3b3b'), 204, 786, 1.55),
].join('');

/** Title picture, shown while the game loads: landscape, soldiers and a battle cry. */
export const titlePicture: Drawing = drawing(
  640,
  BACKDROP_HEIGHT,
  landscape,
  `<ellipse cx="136" cy="1064" rx="80" ry="16" fill="#00000022"/><ellipse cx="502" cy="1064" rx="80" ry="16" fill="#00000022"/><ellipse cx="328" cy="1090" rx="100" ry="20" fill="#00000022"/>`,
  troop,
  `<g transform="rotate(-6 320 560)">${lettering(captions.charge, 378, 630, {
    size: 212,
    fill: fade('#fffbe0', '#ffe25a', '#ffac12'),
    line: 18,
    depth: 14,
  })}</g>`,
);
