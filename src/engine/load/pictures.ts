export type DecodedPicture = HTMLImageElement | ImageBitmap;
type Done = (picture: DecodedPicture | null) => void;

/**
 * Bitmaps are uploaded as they were decoded, whatever is set for uploads. 3D reckons from the lowest row. The colours of
 * our pictures need no conversion; to forbid one would cost a copy on the page's own thread.
 */
const FLAT: ImageBitmapOptions = { premultiplyAlpha: 'premultiply' };
const TEXTURE: ImageBitmapOptions = { premultiplyAlpha: 'none', imageOrientation: 'flipY' };

/**
 * With iOS 15 and 16 some textures of bitmaps stay black, without a word. Tablets say that they are Macs, and web views
 * don't tell their version: those before 17 lack `URL.canParse`.
 */
const isFaulty = (): boolean => navigator.userAgent.includes('Mac OS X') && !('canParse' in URL);

/** Fails in browsers that can't do it. */
async function decode(source: ImageBitmapSource, options: ImageBitmapOptions): Promise<ImageBitmap> {
  if (isFaulty()) throw new Error('Bitmaps are not safe here');
  return createImageBitmap(source, options);
}

/**
 * For what is needed soon: the browser decodes it beside the page's own work, but its colours then stay in memory.
 * Gives an element where that can't be done, and null for a damaged picture.
 */
export function pictureFromBytes(bytes: BlobPart, isTexture: boolean, done: Done): void {
  decode(new Blob([bytes]), isTexture ? TEXTURE : FLAT).then(done, () => elementFromBytes(bytes, done));
}

/** The browser may forget the colours of an element, and then decodes it anew for each upload. */
export function elementFromBytes(bytes: BlobPart, done: Done): void {
  const url = URL.createObjectURL(new Blob([bytes]));
  const image = new Image();
  const end = (made: DecodedPicture | null) => {
    URL.revokeObjectURL(url);
    done(made);
  };
  image.onload = () => end(image);
  image.onerror = () => end(null);
  image.src = url;
}

/** For an element that is uploaded several times. */
export async function bitmapOf(picture: DecodedPicture): Promise<DecodedPicture> {
  return 'close' in picture ? picture : decode(picture, FLAT).catch(() => picture);
}
