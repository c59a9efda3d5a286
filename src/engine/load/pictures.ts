export type DecodedPicture = HTMLImageElement | ImageBitmap;
type Done = (picture: DecodedPicture | null) => void;

/**
 * Options for decoding pictures to bitmaps, for 2D and 3D. WebGL ignores its own flags for flipping and premultiplying
 * when it uploads a bitmap. Colour conversion stays on, as turning it off would cost a copy on the main thread.
 */
const FLAT: ImageBitmapOptions = { premultiplyAlpha: 'premultiply' };
const TEXTURE: ImageBitmapOptions = { premultiplyAlpha: 'none', imageOrientation: 'flipY' };

/** True on iOS 15 and 16, which lack `URL.canParse`: some textures made from bitmaps stay black there. */
const isFaulty = (): boolean => navigator.userAgent.includes('Mac OS X') && !('canParse' in URL);

/** Decodes a picture as a bitmap; rejects if the browser can't do that, or not safely. */
async function decode(source: ImageBitmapSource, options: ImageBitmapOptions): Promise<ImageBitmap> {
  if (isFaulty()) throw new Error('Bitmaps are not safe here');
  return createImageBitmap(source, options);
}

/**
 * Decodes a picture without blocking the page; its pixels stay in memory. `done` gets a bitmap, an image element where
 * bitmaps don't work, or null for a damaged picture.
 */
export function pictureFromBytes(bytes: BlobPart, isTexture: boolean, done: Done): void {
  decode(new Blob([bytes]), isTexture ? TEXTURE : FLAT).then(done, () => elementFromBytes(bytes, done));
}

/** Makes an image element. The browser may free its pixels, and then decodes the picture again for each upload. */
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

/** Converts an image element to a bitmap, for a picture that is uploaded several times. */
export async function bitmapOf(picture: DecodedPicture): Promise<DecodedPicture> {
  return 'close' in picture ? picture : decode(picture, FLAT).catch(() => picture);
}
