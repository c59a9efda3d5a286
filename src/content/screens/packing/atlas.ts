import sharp from 'sharp';
import type { AtlasBox } from '../../../ui';
import { type Drawing, gradientDefinitions, type Painting } from '../art/drawing';

export interface AtlasEntry {
  art: Drawing | Painting;
  /** Pixels per stage unit. */
  density: number;
}

/** Largest texture size that all phones support. */
const MAX_SIDE = 2048;
/** Free pixels between pictures, so that texture filtering doesn't mix them. */
const GAP = 2;

export interface Atlas {
  width: number;
  height: number;
  /** Position and size of each picture, in the order of the entries. */
  boxes: AtlasBox[];
}

/** Arranges the pictures in rows, starting with the tallest ones. */
export function arrange(entries: readonly AtlasEntry[]): Atlas {
  const sizes = entries.map(({ art, density }) => ({
    width: Math.round(art.width * density),
    height: Math.round(art.height * density),
  }));
  const area = sizes.reduce((sum, { width, height }) => sum + (width + GAP) * (height + GAP), 0);
  const widest = Math.max(...sizes.map(({ width }) => width));
  const limit = Math.min(MAX_SIDE, Math.max(widest, Math.ceil(Math.sqrt(area) * 1.1)));
  const boxes: AtlasBox[] = [];
  const atlas = { width: 0, height: 0, boxes };
  let [x, y, rowHeight] = [0, 0, 0];
  for (const at of [...sizes.keys()].sort((a, b) => sizes[b].height - sizes[a].height)) {
    const { width, height } = sizes[at];
    if (x + width > limit) [x, y, rowHeight] = [0, y + rowHeight + GAP, 0];
    boxes[at] = [x, y, width, height];
    atlas.width = Math.max(atlas.width, x + width);
    atlas.height = Math.max(atlas.height, y + height);
    rowHeight = Math.max(rowHeight, height);
    x += width + GAP;
  }
  if (atlas.height > MAX_SIDE) throw new Error(`The pictures need an atlas ${atlas.height} pixels high`);
  return atlas;
}

export async function drawAtlas(
  entries: readonly AtlasEntry[],
  { width, height, boxes }: Atlas,
): Promise<Buffer> {
  const pictures = await Promise.all(
    entries.map(({ art }, at) => ('paint' in art ? painting(art, boxes[at]) : placed(art, boxes[at]))),
  );
  return painted(pictures, width, height)
    .webp({ quality: 90, alphaQuality: 95, smartSubsample: true, effort: 5 })
    .toBuffer();
}

/** Renders a drawing as a PNG of this size, centred and without distortion. */
export function drawPicture(art: Drawing, width: number, height: number): Promise<Buffer> {
  return painted([placed(art, [0, 0, width, height], 'xMidYMid')], width, height)
    .png()
    .toBuffer();
}

function placed({ width, height, body }: Drawing, [x, y, w, h]: AtlasBox, fit = 'none'): string {
  return `<svg x="${x}" y="${y}" width="${w}" height="${h}" viewBox="0 0 ${width} ${height}" preserveAspectRatio="${fit}">${body}</svg>`;
}

async function painting({ paint }: Painting, [x, y, w, h]: AtlasBox): Promise<string> {
  const data = (await paint(w, h)).toString('base64');
  return `<image x="${x}" y="${y}" width="${w}" height="${h}" href="data:image/png;base64,${data}"/>`;
}

function painted(pictures: readonly string[], width: number, height: number) {
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="${width}" height="${height}">${gradientDefinitions()}${pictures.join('')}</svg>`;
  return sharp(Buffer.from(svg), { unlimited: true });
}
