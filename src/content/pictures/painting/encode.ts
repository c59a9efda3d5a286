/*
 * Turns SVG text or raw RGBA pixels into PNG bytes. Both ways end in `encodePixels`, which first
 * fills in the colours of transparent pixels and then compresses. The opacity itself is left as it
 * was.
 */
import sharp from 'sharp';

/** Renders a PNG. Transparent pixels get their neighbours' colour, which texture filtering mixes into the edges. */
export async function seeThroughPicture(svg: string): Promise<Uint8Array> {
  const { data, info } = await sharp(Buffer.from(svg))
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true });
  return encodePixels(data, info.width, info.height);
}

/** Encodes RGBA pixels as PNG. The colours must not be premultiplied by the opacity. */
export async function encodePixels(
  pixels: Uint8Array | Uint8ClampedArray,
  width: number,
  height: number,
): Promise<Uint8Array> {
  // Overwrites colours in the caller's array, without making a copy.
  spreadColors(pixels, width, height);
  return sharp(pixels, { raw: { width, height, channels: 4 } })
    .png({ compressionLevel: 9, effort: 10 })
    .toBuffer();
}

const REACH = 6;

/**
 * `known` holds 0 for a pixel without colour, 1 for one that was visible from the start, and
 * otherwise the round that filled it.
 */
function spreadColors(pixels: Uint8Array | Uint8ClampedArray, width: number, height: number): void {
  const known = new Uint8Array(width * height);
  const mean = [0, 0, 0];
  let count = 0;
  for (let i = 0; i < known.length; i++) {
    if (pixels[i * 4 + 3] === 0) continue;
    known[i] = 1;
    count++;
    for (let k = 0; k < 3; k++) mean[k] += pixels[i * 4 + k];
  }
  // Accepting only sources from earlier rounds makes the colour advance one pixel per round.
  // Without that check it would run along the scan direction within a single round.
  for (let round = 2; round < REACH + 2; round++) {
    for (let y = 0; y < height; y++) {
      for (let x = 0; x < width; x++) {
        const i = y * width + x;
        if (known[i]) continue;
        const from = [i - 1, i + 1, i - width, i + width].find(
          (other) => known[other] > 0 && known[other] < round,
        );
        if (from === undefined) continue;
        for (let k = 0; k < 3; k++) pixels[i * 4 + k] = pixels[from * 4 + k];
        known[i] = round;
      }
    }
  }
  // Pixels out of reach get the mean visible colour. In an entirely transparent picture `count` is
  // 0, and dividing by 1 gives black.
  for (let i = 0; i < known.length; i++) {
    if (!known[i]) for (let k = 0; k < 3; k++) pixels[i * 4 + k] = mean[k] / (count || 1);
  }
}
