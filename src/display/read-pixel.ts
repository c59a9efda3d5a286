import type { Picture } from './picture';

type Colors = [red: number, green: number, blue: number, alpha: number];

let context: CanvasRenderingContext2D | null = null;

/** Reads the colour of a pixel (channels 0 to 255); null if the picture can't be read. */
export function readPixel({ frame, source }: Picture, column: number, row: number): Colors | null {
  const bitmap = source?.resource as CanvasImageSource | undefined;
  if (!bitmap) return null;
  try {
    context ??= new OffscreenCanvas(1, 1).getContext('2d', {
      willReadFrequently: true,
    }) as unknown as CanvasRenderingContext2D;
    context.clearRect(0, 0, 1, 1);
    context.drawImage(bitmap, -(frame.x + column), -(frame.y + row));
    return [...context.getImageData(0, 0, 1, 1).data] as Colors;
  } catch (error) {
    console.error('The picture cannot be read', bitmap, error);
    return null;
  }
}
