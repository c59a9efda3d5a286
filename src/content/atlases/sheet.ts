import type { AtlasFile } from '../../display';
import { drawnPng } from '../pictures/painting/drawn';
import { drawing } from '../screens/art/drawing';
import { arrange } from '../screens/packing/atlas';
import type { AtlasRow } from './frames';

/** Packs the pictures of an atlas into one sheet and describes their places in the atlas file. */
export async function makeAtlas({ name, frames }: AtlasRow): Promise<{ file: AtlasFile; sheet: Uint8Array }> {
  const rows = Object.entries(frames);
  // Only the final sizes matter here. The drawings are stretched to them below.
  const { width, height, boxes } = arrange(
    rows.map(([, { size }]) => ({ art: drawing(size[0], size[1]), density: 1 })),
  );
  const file: AtlasFile = {
    frames: {},
    meta: { image: `${name.slice(name.lastIndexOf('/') + 1)}.png`, prefix: `${name}/` },
  };
  const parts = rows.map(([key, { size, whole, art }], i) => {
    const [x, y, w, h] = boxes[i];
    const [fullWidth, fullHeight] = whole?.size ?? size;
    const [left, top] = whole?.at ?? [0, 0];
    file.frames[key] = {
      frame: { x, y, w, h, idx: 0 },
      sourceSize: { w: fullWidth, h: fullHeight },
      spriteSourceSize: { x: left, y: top },
    };
    return `<svg x="${x}" y="${y}" width="${w}" height="${h}" viewBox="0 0 ${art.width} ${art.height}" preserveAspectRatio="none">${art.body}</svg>`;
  });
  return { file, sheet: await drawnPng(drawing(width, height, ...parts), width)() };
}
