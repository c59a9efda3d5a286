import type { ImageNode } from '../display';
import { type PackageItem, pictureBorders, pictureSize } from './package-item';

/** Shows a package's picture in a node, with the picture's size and borders. Null shows nothing. */
export function showPicture(node: ImageNode, item: PackageItem | null): void {
  node.picture = item?.picture ?? null;
  if (item?.file.kind !== 'picture') return;
  const { width, height } = pictureSize(item.file);
  const borders = pictureBorders(item.file);
  if (borders) node.setBorders(borders, item.file.scale);
  else if (item.file.tiled) node.setTiled(item.file.scale);
  else node.setPlain();
  node.setSize(width, height);
}
