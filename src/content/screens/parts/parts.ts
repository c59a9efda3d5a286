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
/** Left, top, width, height. */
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

/** Shows the picture that code gives it. */
export function loader(name: string, box: Box, more: Place & Partial<LoaderPart> = {}): LoaderPart {
  return { kind: 'loader', name, ...boxed(box), touchable: false, ...more };
}

export function component(name: string, item: string, box: Box, more: Place & Partial<ComponentPart> = {}) {
  return { kind: 'component', name, item, ...boxed(box), ...more } satisfies ComponentPart;
}

/** Thick white letters with an ink line, in the middle of their box. */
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

/** Covers a screen of the design size, whatever size it gets. */
export const whole: Pick<PartBase, 'x' | 'y' | 'width' | 'height' | 'pinX' | 'pinY'> = {
  x: 0,
  y: 0,
  width: 640,
  height: 1138,
  pinX: 'both',
  pinY: 'both',
};

/** Darkens what lies below a dialog and keeps presses off it. */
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

/** A see-through field that takes presses. */
export const touchArea: ComponentFile = { kind: 'component', width: 640, height: 1138 };

/** Holds what code puts there; presses go through it. */
export const layer: ComponentFile = { ...touchArea, solid: false };

/** A button on a slab; pressed, the slab darkens and everything on it sinks, apart from another face that covers it. */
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

/** An amount in the painted letters of the Font package: for numbers that change in play, since they cost nothing. */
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
