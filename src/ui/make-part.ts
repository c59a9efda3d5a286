import { library } from './library';
import type { ImagePart, ListPart, PartBase, PartFile, TextPart } from './package-file';
import type { PackageItem } from './package-item';
import { UIBox } from './ui-box';
import { UIImage } from './ui-image';
import { UIList } from './ui-list';
import { UILoader } from './ui-loader';
import type { UIObject } from './ui-object';
import { UIDigits, UIText } from './ui-text';

type LeafFile = Exclude<PartFile, { kind: 'component' }>;

/** Finds the item that a part uses. Throws if no loaded package has it, as the layout is wrong then. */
export function itemOf(address: string, home: PackageItem): PackageItem {
  const item = library.findByAddress(address, home.owner);
  if (!item) throw new Error(`${home.url} uses ${address}, which no loaded package has`);
  return item;
}

/** Creates any kind of part except components; `placePart` positions it later. `makeEntry` creates list entries. */
export function makeLeaf(
  part: LeafFile,
  home: PackageItem,
  makeEntry: (item: PackageItem) => UIObject,
): UIObject {
  switch (part.kind) {
    case 'image':
      return makeImage(part, home);
    case 'box':
      return new UIBox(part);
    case 'text':
      return makeText(part, home);
    case 'loader': {
      const loader = new UILoader(part);
      loader.url = part.url ?? '';
      return loader;
    }
    case 'list':
      return makeList(part, home, makeEntry);
  }
}

function makeImage(part: ImagePart, home: PackageItem): UIImage {
  return new UIImage(itemOf(part.item, home), part);
}

function makeText(part: TextPart, home: PackageItem): UIObject {
  const { look, width, height } = part;
  if (look?.font?.startsWith('ui://')) {
    const { font } = itemOf(look.font, home);
    if (font) return new UIDigits(font, part);
  }
  const fit = part.fit ?? (width === undefined ? 'both' : height === undefined ? 'height' : 'shrink');
  return new UIText({ ...part, fit });
}

function makeList(part: ListPart, home: PackageItem, makeEntry: (item: PackageItem) => UIObject): UIList {
  return new UIList(() => makeEntry(itemOf(part.item, home)), part, part.scroll);
}

/** Gives a part the size, position and look from its layout. */
export function placePart(object: UIObject, part: PartBase): void {
  const { pivot, scale, x = 0, y = 0 } = part;
  object.name = part.name;
  object.setSize(part.width ?? object.width, part.height ?? object.height);
  if (pivot) [object.pivotX, object.pivotY] = pivot;
  if (part.anchored !== undefined) object.pivotIsAnchor = part.anchored;
  object.setXY(x, y);
  if (scale) [object.scaleX, object.scaleY] = scale;
  object.rotation = part.rotation ?? 0;
  object.alpha = part.alpha ?? 1;
  // Never set to true here: the part's class may have hidden it already.
  if (part.visible === false) object.visible = false;
  object.touchable = part.touchable ?? true;
  if (part.touchable) object.node.solid = true;
  if (part.grey) object.grey = true;
  object.pinX = part.pinX ?? null;
  object.pinY = part.pinY ?? null;
}
