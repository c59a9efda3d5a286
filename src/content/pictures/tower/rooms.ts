import { type Drawing, drawing, fade, inked, path, roundBox } from '../../screens/art/drawing';

const WIDTH = 220;
const HEIGHT = 140;
/** y of the floor's front edge and back edge. */
const FLOOR = { front: 128, back: 112 };

interface RoomColors {
  wall: [string, string];
  brick: string;
  floor: [string, string];
  beam: [string, string];
  window: [string, string];
  lamp: string;
}

function bricks(color: string): string {
  const places = [
    [24, 30],
    [150, 24],
    [184, 66],
    [30, 84],
    [84, 92],
    [142, 86],
    [64, 20],
    [20, 58],
  ];
  return places
    .map(([x, y]) => roundBox(x, y, 22, 9, 4, color) + roundBox(x + 11, y + 12, 15, 9, 4, color))
    .join('');
}

/** Open room of a tower. The middle has few details, because figures and numbers are shown there. */
function room({ wall, brick, floor, beam, window, lamp }: RoomColors): Drawing {
  const frame = `M0 0H${WIDTH}V${HEIGHT}H0ZM9 9V${FLOOR.front}H${WIDTH - 9}V9Z`;
  const light = (x: number) =>
    `<circle cx="${x}" cy="46" r="24" fill="${lamp}" opacity="0.28"/><circle cx="${x}" cy="46" r="13" fill="${lamp}" opacity="0.4"/><path d="M${x - 6} 52h12l-3 14h-6z" fill="${beam[1]}"/><path d="M${x} 32q10 11 5 19q-5 5 -10 0q-5 -8 5 -19" fill="${lamp}"/>`;
  return drawing(
    WIDTH,
    HEIGHT,
    roundBox(0, 0, WIDTH, HEIGHT, 0, fade(...wall)),
    bricks(brick),
    path('M92 74V44Q92 26 110 26Q128 26 128 44V74Z', beam[1]),
    path('M97 70V45Q97 31 110 31Q123 31 123 45V70Z', fade(...window)),
    path('M108.5 31H111.5V70H108.5ZM97 51H123V54H97Z', beam[1]),
    light(38),
    light(182),
    path(`M9 ${FLOOR.front}L22 ${FLOOR.back}H${WIDTH - 22}L${WIDTH - 9} ${FLOOR.front}Z`, floor[0]),
    path(`M9 ${FLOOR.back - 5}H${WIDTH - 9}V${FLOOR.back}H9Z`, floor[1]),
    path(frame, fade(...beam), 'fill-rule="evenodd"'),
    path(`M9 9H${WIDTH - 9}V14H9Z`, '#24324d30'),
    path(`M0 0H${WIDTH}V3H0Z`, '#ffffff50'),
  );
}

export const restRoom = room({
  wall: ['#e6a96a', '#f2c088'],
  brick: '#d9985a',
  floor: ['#b9713c', '#cf8a50'],
  beam: ['#a7633a', '#7c4428'],
  window: ['#7fd0ff', '#d8f3ff'],
  lamp: '#fff0a0',
});

/** Grey version of the room, shown while the player drags the hero. Its two materials make it glow green or red. */
export const litRoom = room({
  wall: ['#8e8e8e', '#a8a8a8'],
  brick: '#7c7c7c',
  floor: ['#6a6a6a', '#7a7a7a'],
  beam: ['#6c6c6c', '#484848'],
  window: ['#b4b4b4', '#dedede'],
  lamp: '#e8e8e8',
});

/** Base of a tower. The upper part of the picture is hidden behind the lowest room. */
export const towerFoot: Drawing = drawing(
  140,
  140,
  inked('M19 64H121V84L134 128Q134 134 128 134H12Q6 134 6 128L19 84Z', fade('#c3cde0', '#8b9bbd'), 4),
  ...[
    [24, 92],
    [62, 90],
    [98, 96],
    [38, 108],
    [80, 110],
    [18, 120],
    [56, 122],
    [104, 118],
  ].map(([x, y]) => roundBox(x, y, 22, 9, 4, '#aab7d2')),
  path('M19 66H121V80H19Z', '#6f80a8'),
  path('M19 66H121V71H19Z', '#ffffff50'),
  path('M2 134Q10 116 22 134ZM112 134Q124 112 138 134ZM88 134Q96 124 104 134Z', '#45c07a'),
);
