import sharp from 'sharp';

/** Renders an SVG as a PNG. `scale` 2 doubles the resolution, for sharp screens. */
export async function png(svg: string, scale = 1): Promise<Buffer> {
  return sharp(Buffer.from(svg), { density: 72 * scale })
    .png({ compressionLevel: 9, palette: false })
    .toBuffer();
}

/** Renders an SVG as a JPG, for pictures without transparency. */
export async function jpg(svg: string, quality = 82): Promise<Buffer> {
  return sharp(Buffer.from(svg)).flatten().jpeg({ quality, mozjpeg: true }).toBuffer();
}

/** Encodes raw RGBA pixels as PNG or JPG. */
export async function pixelPicture(
  pixels: Uint8ClampedArray,
  width: number,
  height: number,
  type: 'png' | 'jpg',
) {
  const image = sharp(Buffer.from(pixels.buffer, pixels.byteOffset, pixels.byteLength), {
    raw: { width, height, channels: 4 },
  });
  return type === 'png'
    ? image.png({ compressionLevel: 9 }).toBuffer()
    : image.flatten().jpeg({ quality: 84, mozjpeg: true }).toBuffer();
}
