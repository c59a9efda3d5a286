import type { ImageNode } from '../display';
import { type PackageItem, pictureBorders, pictureSize } from './package-item';

/** Puts a package's picture into a node, at its own size and with its borders. Null empties the node. */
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
