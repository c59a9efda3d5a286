import type {
  BoxPart,
  ComponentFile,
  ComponentPart,
  ImagePart,
  LoaderPart,
  PartBase,
  PartFile,
  TextPart,
} from '../../../ui';
import { INK } from '../art/drawing';

type Place = Omit<PartBase, 'name' | 'x' | 'y' | 'width' | 'height'>;
type Box = [x: number, y: number, width?: number, height?: number];

const boxed = ([x, y, width, height]: Box) => ({ x, y, width, height });

export function image(
  name: string,
  item: string,
  box: Box,
  more: Place & Partial<ImagePart> = {},
): ImagePart {
  return { kind: 'image', name, item, ...boxed(box), touchable: false, ...more };
}

/** Part whose picture is set by the game's code. */
export function loader(name: string, box: Box, more: Place & Partial<LoaderPart> = {}): LoaderPart {
  return { kind: 'loader', name, ...boxed(box), touchable: false, ...more };
}

export function component(name: string, item: string, box: Box, more: Place & Partial<ComponentPart> = {}) {
  return { kind: 'component', name, item, ...boxed(box), ...more } satisfies ComponentPart;
}

/** Bold text with a dark outline, by default centred in its box. */
export function label(
  name: string,
  text: string,
  box: Box,
  size: number,
  more: Place & { color?: string; line?: number; align?: 'left' | 'center' | 'right' } = {},
): TextPart {
  const { color = '#ffffff', line = Math.round(size / 5.5), align = 'center', ...place } = more;
  return {
    kind: 'text',
    name,
    text,
    ...boxed(box),
    touchable: false,
    look: {
      font: 'Game',
      size,
      color,
      align,
      valign: 'middle',
      outline: { color: INK, width: line },
    },
    ...place,
  };
}

/** Position of a part that covers the whole screen, whatever size the screen has. */
export const whole: Pick<PartBase, 'x' | 'y' | 'width' | 'height' | 'pinX' | 'pinY'> = {
  x: 0,
  y: 0,
  width: 640,
  height: 1138,
  pinX: 'both',
  pinY: 'both',
};

/** Dark cover behind a dialog. It blocks presses on the screen below. */
export function cover(alpha = 0.76): BoxPart {
  return {
    kind: 'box',
    name: 'cover',
    ...whole,
    touchable: true,
    style: { fill: '#0b2350', fillAlpha: alpha },
  };
}

export const screen = { kind: 'component', width: 640, height: 1138 } as const;

/** Invisible area that receives touches. */
export const touchArea: ComponentFile = { kind: 'component', width: 640, height: 1138 };

/** Container for nodes that the game's code adds. Touches pass through it. */
export const layer: ComponentFile = { ...touchArea, solid: false };

/**
 * Button on a slab. When pressed, the slab darkens and the other parts move down, except `otherFace`, a second
 * background that can cover the slab.
 */
export function slabButton(
  slab: string,
  width: number,
  height: number,
  parts: PartFile[],
  more: Partial<ComponentFile> & { otherFace?: ImagePart } = {},
): ComponentFile {
  const { controllers = [], otherFace, ...rest } = more;
  return {
    kind: 'component',
    as: 'button',
    width,
    height,
    controllers: [{ name: 'button', pages: ['up', 'down'] }, ...controllers],
    parts: [
      image('face', slab, [0, 0, width, height], {
        pinX: 'both',
        pinY: 'both',
        pages: pressed({ color: '#d4dae6' }),
      }),
      ...(otherFace ? [otherFace] : []),
      ...parts.map((part) => ({ ...part, pages: { ...part.pages, ...pressed({ y: (part.y ?? 0) + 4 }) } })),
    ],
    ...rest,
  };
}

const pressed = (values: { color?: string; y?: number }) => ({ button: { 1: values } });

/** Number in a bitmap font of the package Font, which is cheaper than text for numbers that change in the game. */
export function digits(
  name: string,
  font: 'gold' | 'white',
  text: string,
  box: Box,
  size: number,
  more: Place & { align?: 'left' | 'center' | 'right' } = {},
): TextPart {
  const { align = 'center', ...place } = more;
  const look = { font: `ui://Font/${font}`, size, align };
  return { kind: 'text', name, text, ...boxed(box), touchable: false, look, ...place };
}
