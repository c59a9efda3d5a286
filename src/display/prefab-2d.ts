import { classes, loader } from '../engine';
import { DisplayNode } from './display-node';
import { ImageNode } from './image-node';
import { loadPictures } from './load-picture';
import { NodeScript } from './node-script';
import { TextNode } from './text-node';
import type { TextLook } from './text-style';

/** Contents of a prefab file (JSON): a small tree of 2D nodes that can be created any number of times. */
export interface PrefabFile extends PrefabRecord {
  /** Behaviours of the root node, by the registered names of their classes. */
  components?: { type: string }[];
  /** Paths of the pictures that are loaded together with the prefab. */
  loadList?: string[];
}

interface PrefabRecord {
  type: 'Sprite' | 'Image' | 'Label';
  props?: PrefabProps;
  child?: PrefabRecord[];
}

/** Properties of a node. Missing ones keep the node's default. */
interface PrefabProps extends Partial<Pick<DisplayNode, (typeof NODE_VALUES)[number]>> {
  /** Only for images: path of the picture, and its unstretched borders as "top,right,bottom,left". */
  skin?: string;
  sizeGrid?: string;
  /** From here on only for labels. */
  text?: string;
  font?: string;
  fontSize?: number;
  bold?: boolean;
  color?: string;
  align?: TextLook['align'];
  valign?: TextLook['valign'];
  stroke?: number;
  strokeColor?: string;
}

const NODE_VALUES = [
  'name',
  'x',
  'y',
  'width',
  'height',
  'pivotX',
  'pivotY',
  'anchorX',
  'anchorY',
  'scaleX',
  'scaleY',
  'rotation',
  'alpha',
  'visible',
] as const;

/** Creates the nodes of a prefab file. */
export class Prefab2D {
  /** `folder` is where labels look for fonts that aren't loaded yet. */
  constructor(
    private readonly file: PrefabFile,
    private readonly folder = '',
  ) {}

  /** `names` maps class names of behaviours in the file to the names of classes to use instead. */
  create(names?: ReadonlyMap<string, string>): DisplayNode {
    const root = makeNode(this.file, this.folder);
    for (const entry of this.file.components ?? []) {
      const type = classes.find(names?.get(entry.type) ?? entry.type);
      if (type?.prototype instanceof NodeScript) root.addScript(type as new () => NodeScript, entry);
    }
    return root;
  }
}

function makeNode({ type, props = {}, child = [] }: PrefabRecord, folder: string): DisplayNode {
  const node =
    type === 'Image' ? makeImage(props) : type === 'Label' ? makeLabel(props, folder) : new DisplayNode();
  for (const name of NODE_VALUES) if (props[name] !== undefined) Object.assign(node, { [name]: props[name] });
  for (const record of child) node.addChild(makeNode(record, folder));
  return node;
}

function makeImage({ skin, sizeGrid }: PrefabProps): ImageNode {
  const image = new ImageNode(skin);
  if (sizeGrid) {
    const [top, right, bottom, left] = sizeGrid.split(',').map(Number);
    image.setBorders({ left, top, right, bottom });
  }
  return image;
}

function makeLabel(props: PrefabProps, folder: string): TextNode {
  const { text, font, fontSize: size, bold, color, align, valign, stroke, strokeColor } = props;
  const look = { size, bold, color, align, valign };
  const given = Object.fromEntries(Object.entries(look).filter(([, value]) => value !== undefined));
  const label = new TextNode(text, given);
  if (stroke) label.style = { outline: { color: strokeColor ?? '#000000', width: stroke } };
  if (props.width !== undefined) label.fit = 'box';
  label.fontFolder = folder;
  if (font) label.style = { font };
  return label;
}

loader.handle('prefab', (file: PrefabFile, url, done) => {
  loadPictures(file.loadList ?? [], () => done(new Prefab2D(file, loader.formatter.beside(url, ''))));
});
