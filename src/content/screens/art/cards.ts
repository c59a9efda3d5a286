/*
 * Builds the larger pictures around collectable items and the shop as SVG text. Apart from two
 * helper functions, each export is a constant that is computed once, when the module loads. Shapes
 * are painted in the order of the arguments, so later ones cover earlier ones. A call of `fade` or
 * `glow` returns only a reference and stores the gradient in a map shared with the other drawings,
 * so the gradient definitions must be collected after this module has loaded.
 */
import { type Drawing, disc, drawing, fade, glow, INK, inked, path, roundBox, stroke } from './drawing';

interface CardColors {
  rim: string;
  /**
   * Needs two colours, because `gradient` divides by the number of colours minus one.
   */
  ground: [top: string, bottom: string];
  foot: string;
}

/** Background of a collectable card: a lit stage for the soldier, with space for numbers below. */
const card = (width: number, height: number, foot: number, colors: CardColors): Drawing => {
  // Height of the lit part. For `heroCard` it is 236 - 74 - 12 = 150: the light is centred at y 75
  // and the shadow at y 144, just above the band for numbers, which starts at 236 - 74 - 6 = 156.
  const stage = height - foot - 12;
  // Ground and band both end 14 units above the card's bottom edge, for `heroCard` at y 222, so
  // the rim stays visible below them. The rim's corner radius is smaller by its inset, 24 - 5 =
  // 19, which keeps the outline even around corners.
  return drawing(
    width,
    height,
    roundBox(0, 0, width, height, 24, INK),
    roundBox(5, 5, width - 10, height - 10, 19, colors.rim),
    roundBox(11, 10, width - 22, height - 24, 14, fade(...colors.ground)),
    `<ellipse cx="${width / 2}" cy="${stage * 0.5}" rx="${width * 0.46}" ry="${stage * 0.52}" fill="${glow('#ffffffd0', '#ffffff60', '#ffffff00')}"/>`,
    `<ellipse cx="${width / 2}" cy="${stage - 6}" rx="${width * 0.33}" ry="11" fill="#1b2b4d40"/>`,
    roundBox(11, height - foot - 6, width - 22, foot - 8, 12, colors.foot),
  );
};

export const heroCard = card(164, 236, 74, {
  rim: '#ffc52e',
  ground: ['#7fd0ff', '#d8f3ff'],
  foot: '#2f6fd0',
});
/**
 * Has the same size and foot as `heroCard`, so that content placed on one card also fits the
 * other.
 */
export const hiddenCard = card(164, 236, 74, {
  rim: '#7f93b5',
  ground: ['#5d7199', '#8ea0c2'],
  foot: '#465a80',
});

export const skinCard = card(186, 186, 50, {
  rim: '#5aa9ff',
  ground: ['#8fd4ff', '#e4f6ff'],
  foot: '#2f6fd0',
});

/** Frame around the selected item. Can be stretched. */
export const chosen: Drawing = drawing(
  80,
  80,
  path(
    'M26 4H54A22 22 0 0 1 76 26V54A22 22 0 0 1 54 76H26A22 22 0 0 1 4 54V26A22 22 0 0 1 26 4Z',
    'none',
    'stroke="#ffffff" stroke-width="8"',
  ),
  path(
    'M26 6H54A20 20 0 0 1 74 26V54A20 20 0 0 1 54 74H26A20 20 0 0 1 6 54V26A20 20 0 0 1 26 6Z',
    'none',
    'stroke="#ffb012" stroke-width="5"',
  ),
);

/**
 * The shackle comes first, because the body has to cover its lower ends: they reach y 32, and the
 * body starts at y 30.
 */
export const lock: Drawing = drawing(
  64,
  64,
  stroke('M20 32V22Q20 8 32 8Q44 8 44 22V32', '#dfe8f6', 7, 4),
  inked('M12 30H52V54Q52 58 48 58H16Q12 58 12 54Z', fade('#ffe27a', '#ffae12'), 4.5),
  disc(32, 41, 5, INK),
  path('M30 42H34L36 52H28Z', INK),
);

export const check: Drawing = drawing(64, 64, stroke('M14 34L27 47L50 18', '#8ff05a', 11, 5));

/** Filled shape of a key with an outline, for the images `key` and `spentKey`. */
const keyShape = (fill: string, ink: string, rim: number) => {
  // A stroke is centred on its path, so only half of its width shows outside the shape. Hence the
  // factor 2.
  const outline = `stroke="${ink}" stroke-width="${rim * 2}" stroke-linejoin="round"`;
  // The ends of each arc are 0.1 units apart, because SVG draws no arc between identical points.
  const data =
    'M22 6A17 17 0 1 1 21.9 6ZM22 15A8 8 0 1 0 22.1 15ZM32 29L60 57L52 65L46 59L41 64L34 57L39 52L26 39Z';
  return path(data, ink, `${outline} fill-rule="evenodd"`) + path(data, fill, 'fill-rule="evenodd"');
};
export const key: Drawing = drawing(
  72,
  72,
  keyShape(fade('#fff0a0', '#ffc52e', '#f08a12'), INK, 5),
  path('M11 20Q13 11 21 10', 'none', 'stroke="#ffffff" stroke-width="3.5" stroke-linecap="round"'),
);
/**
 * A flat colour and a thinner rim, without the highlight of `key`, make this key look dull.
 */
export const spentKey: Drawing = drawing(72, 72, keyShape('#3d5484', '#0b1b3d', 4));

/** Pedestal under the soldier in the shop. */
export const pedestal: Drawing = drawing(
  560,
  170,
  `<ellipse cx="280" cy="98" rx="272" ry="66" fill="#0b1b3d50"/>`,
  `<ellipse cx="280" cy="88" rx="256" ry="62" fill="${INK}"/>`,
  `<ellipse cx="280" cy="86" rx="248" ry="55" fill="#c76600"/>`,
  `<ellipse cx="280" cy="68" rx="254" ry="60" fill="${INK}"/>`,
  `<ellipse cx="280" cy="67" rx="247" ry="53" fill="${fade('#fff0a0', '#ffc52e', '#ff9d1f')}"/>`,
  `<ellipse cx="280" cy="65" rx="214" ry="42" fill="#d98410"/>`,
  `<ellipse cx="280" cy="67" rx="211" ry="40" fill="${fade('#ffffff', '#c9ecff')}"/>`,
);

/** Background of the shop: a hall with light from above. */
export const showroom: Drawing = drawing(
  640,
  1420,
  `<rect width="640" height="1420" fill="${fade('#2a6fe0', '#4f9bf5', '#8fd0ff', '#5a9df0')}"/>`,
  ...[0, 1, 2, 3, 4].map((i) => path(`M320 -60L${-260 + i * 240} 1420H${-160 + i * 240}Z`, '#ffffff14')),
  disc(320, 420, 360, glow('#ffffffc0', '#ffffff50', '#ffffff00')),
);
