import { loader } from '../engine';
import { type Picture, type PictureContent, pictureOf } from './picture';
import { Rectangle, Texture } from './pixi';

/** By atlas file: the folder under which its pictures are asked for, and their names. */
export type AtlasIndex = Readonly<Record<string, readonly [folder: string, names: readonly string[]]>>;

/** File of an atlas (JSON). Sizes are pixels of the sheet. */
export interface AtlasFile {
  frames: Record<string, AtlasFrame>;
  /** Sheet pictures beside the file, with commas, and the folder under which the frames are asked for. */
  meta: { image: string; prefix: string };
}

interface AtlasFrame {
  /** `idx` is the number of the sheet. */
  frame: { x: number; y: number; w: number; h: number; idx?: number };
  /** The whole picture, and where the part that the sheet holds lies in it. */
  sourceSize: { w: number; h: number };
  spriteSourceSize: { x: number; y: number };
}

/** Where a picture stands: its atlas, and its name there. */
const places = new Map<string, { atlas: string; name: string }>();
const pictures = new Map<string, Picture>();

/** From now on the listed pictures come from their atlases. */
export function useAtlases(index: AtlasIndex): void {
  for (const [atlas, [folder, names]] of Object.entries(index)) {
    for (const name of names) places.set(folder + name, { atlas, name });
  }
}

/** Gives null for a picture that no atlas holds, or whose atlas can't be had. */
export function loadFromAtlas(path: string, done: (picture: Picture | null) => void): void {
  const known = pictures.get(path);
  const place = places.get(path);
  if (known || !place) {
    done(known ?? null);
    return;
  }
  const { atlas, name } = place;
  const cut = (frame: AtlasFrame, sheet: PictureContent | null) => {
    if (sheet) pictures.set(path, cutFrame(pictureOf(sheet), frame));
    done(pictures.get(path) ?? null);
  };
  loader.load(
    atlas,
    (content) => {
      const { frames, meta } = (content as AtlasFile | null) ?? {};
      const frame = frames?.[name];
      const sheet = meta?.image.split(',')[frame?.frame.idx ?? 0];
      if (!frame || !sheet) return done(null);
      const url = atlas.slice(0, atlas.lastIndexOf('/') + 1) + sheet;
      loader.load(url, (image) => cut(frame, image as PictureContent | null), undefined, 'image');
    },
    undefined,
    'atlas',
  );
}

/** The cut-off borders count as empty parts of the picture. */
function cutFrame(sheet: Picture, { frame, sourceSize, spriteSourceSize }: AtlasFrame): Picture {
  return new Texture({
    source: sheet.source,
    frame: new Rectangle(frame.x, frame.y, frame.w, frame.h),
    orig: new Rectangle(0, 0, sourceSize.w, sourceSize.h),
    trim: new Rectangle(spriteSourceSize.x, spriteSourceSize.y, frame.w, frame.h),
  });
}
