import { loader } from '../engine';
import { type Picture, type PictureContent, pictureOf } from './picture';
import { Rectangle, Texture } from './pixi';

/** For each atlas file, the folder and the names of its pictures. Folder + name is a picture's path. */
export type AtlasIndex = Readonly<Record<string, readonly [folder: string, names: readonly string[]]>>;

/** Contents of an atlas file (JSON). Sizes are in pixels of the sheet, the image that contains the frames. */
export interface AtlasFile {
  frames: Record<string, AtlasFrame>;
  /** `image` has the file names of the sheets, separated by commas; `prefix` is the start of the pictures' paths. */
  meta: { image: string; prefix: string };
}

interface AtlasFrame {
  /** Region of the sheet that contains the frame. `idx` is the index of the sheet, 0 if missing. */
  frame: { x: number; y: number; w: number; h: number; idx?: number };
  /** Size of the untrimmed picture, and the position of the trimmed frame in it. */
  sourceSize: { w: number; h: number };
  spriteSourceSize: { x: number; y: number };
}

/** Atlas file and name within it, by picture path. */
const places = new Map<string, { atlas: string; name: string }>();
const pictures = new Map<string, Picture>();

/** Registers atlases: from now on, the listed pictures are loaded from them. */
export function useAtlases(index: AtlasIndex): void {
  for (const [atlas, [folder, names]] of Object.entries(index)) {
    for (const name of names) places.set(folder + name, { atlas, name });
  }
}

/** Loads a picture from its atlas. Passes null if there is none, or if it can't be loaded. */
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

/** Cuts a frame out of the sheet, and restores its trimmed borders as empty space. */
function cutFrame(sheet: Picture, { frame, sourceSize, spriteSourceSize }: AtlasFrame): Picture {
  return new Texture({
    source: sheet.source,
    frame: new Rectangle(frame.x, frame.y, frame.w, frame.h),
    orig: new Rectangle(0, 0, sourceSize.w, sourceSize.h),
    trim: new Rectangle(spriteSourceSize.x, spriteSourceSize.y, frame.w, frame.h),
  });
}
