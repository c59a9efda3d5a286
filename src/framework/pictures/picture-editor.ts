import { cutPicture, type Picture, type PictureContent, pictureOf } from '../../display';
import { loader, type Vec3, Vec4 } from '../../engine';
import { createTexture, type Texture } from '../../scene3d';
import { Colors } from '../numbers/colors';
import { ResourceRegistry } from '../resources/resource-registry';
import { stampPixels, tintPixels } from './pixel-edits';
import { canvasOf, editCanvas, pixelsOf } from './pixels';

/** A texture made by an earlier edit keeps its canvas in `cav`, so that it can be edited again. */
type EditedTexture = Texture & { cav?: HTMLCanvasElement };

// biome-ignore lint/suspicious/noExplicitAny: each edit function has its own further arguments.
type Edit = (data: Uint8ClampedArray, width: number, height: number, ...args: any[]) => void;

/** Edits copies of pictures, pixel by pixel. */
export class PictureEditor {
  /** Edits a copy of the texture and returns it. A texture that is such a copy already is edited in place. */
  static draw(texture: EditedTexture, caller: object | null, fn: Edit, args: unknown[] = []): Texture {
    const canvas = texture.cav ?? canvasOf(texture);
    editCanvas(canvas, ({ data, width, height }) => fn.call(caller, data, width, height, ...args));
    const edited = texture.cav ? texture : copyOf(texture, canvas);
    edited.needsUpdate = true;
    return edited;
  }

  static loadByUrl(url: string | string[], caller: object | null, fn: () => void): void {
    loader.load([url].flat(), () => fn.call(caller), undefined, 'texture');
  }
  static loadById(id: number, caller: object | null, fn: () => void): void {
    PictureEditor.loadByUrl(ResourceRegistry.Res(id) ?? [], caller, fn);
  }

  /** Draws `brush` onto a copy of `target` (`target` itself if already a copy), centred at the pixel (cx, cy). */
  static stamp(
    target: Texture,
    brush: Texture,
    cx: number,
    cy: number,
    tint = new Vec4(1, 1, 1, 1),
  ): Texture {
    const pixels = pixelsOf(brush);
    return PictureEditor.draw(target, null, (data, width, height) =>
      stampPixels({ data, width, height }, pixels, cx, cy, tint),
    );
  }

  /** Makes tinted copies of the named pictures, which must be on one sprite sheet. The colour is "#rrggbb". */
  static skColor(
    source: ReadonlyMap<string, Picture>,
    names: readonly string[],
    color: string,
  ): Map<string, Picture> {
    const frames = names.flatMap((name) => source.get(name) ?? []);
    const tint = Colors.hex(color) as Vec3 | null;
    if (frames.length === 0 || !tint) return new Map();
    const canvas = canvasOf(frames[0].source.resource as PictureContent);
    editCanvas(canvas, (pixels) => {
      for (const { frame } of frames) tintPixels(pixels, frame, tint);
    });
    const sheet = pictureOf(canvas);
    const known = names.filter((name) => source.has(name));
    return new Map(known.map((name) => [name, cutPicture(sheet, source.get(name)!.frame)]));
  }
}

/** Texture of the canvas, with the wrap, filter and mipmap settings of another texture. */
function copyOf(
  { wrapS, wrapT, minFilter, generateMipmaps }: Texture,
  cav: HTMLCanvasElement,
): EditedTexture {
  return Object.assign(createTexture(cav), { wrapS, wrapT, minFilter, generateMipmaps, cav });
}
