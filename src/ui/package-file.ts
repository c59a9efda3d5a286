import type { BoxStyle, FillMethod, TextFit, TextLook } from '../display';
import type { eases } from '../engine';

/**
 * The layout of one package: components with their named parts, pictures and bitmap fonts. Distances are in stage
 * units, angles in degrees, times in seconds. The comment of an optional field names its default.
 */
export interface PackageFile {
  /** Name of the package. Files with the same name add their items to one package. */
  name: string;
  /** Paths of the packages to load before this one. */
  needs?: string[];
  /** Items by name. An item's full address is "ui://Package/Item". */
  items: Record<string, ItemFile>;
}

export type ItemFile = ComponentFile | PictureFile | FontFile;

/** Rectangle in an atlas picture, in pixels: left, top, width, height. */
export type AtlasBox = [x: number, y: number, width: number, height: number];

export interface PictureFile {
  kind: 'picture';
  /** Index of the atlas picture that contains this picture. Default 0. */
  atlas?: number;
  box: AtlasBox;
  /** Stage units per pixel. Default 1; 0.5 for art drawn at double size. */
  scale?: number;
  /** Borders that keep their size when the picture is stretched, in pixels: left, top, right, bottom. */
  borders?: [left: number, top: number, right: number, bottom: number];
  tiled?: boolean;
}

/** A bitmap font: one picture per character. */
export interface FontFile {
  kind: 'font';
  atlas?: number;
  /** Height of the letters in pixels. */
  height: number;
  /** Glyphs by character. `advance` is the distance to the next glyph in pixels; default: the glyph's width. */
  glyphs: Record<string, { box: AtlasBox; advance?: number }>;
}

export interface ComponentFile {
  kind: 'component';
  width: number;
  height: number;
  /** Built-in class of the component. Only used if the code binds no other class to the item. Default "component". */
  as?: 'component' | 'button' | 'bar';
  /** Pivot for scaling and turning, as fractions of the size. Default 0, 0; for buttons the centre. */
  pivot?: [x: number, y: number];
  /** If true, the component's x and y are the position of its pivot, otherwise that of its left top corner. */
  anchored?: boolean;
  controllers?: ControllerFile[];
  /** The component's parts in drawing order: the last one is drawn on top. */
  parts?: PartFile[];
  transitions?: TransitionFile[];
  /** Clips the parts to the component's box. */
  clip?: boolean;
  /** Makes the parts scroll together inside the component's box; implies `clip`. */
  scroll?: ScrollFile;
  /** Name of the part whose shape masks the component. */
  mask?: string;
  /**
   * If true, presses between the parts don't reach what lies behind. Default: true for buttons, open screens and
   * components with a listener for presses.
   */
  solid?: boolean;
}

/** Switches a component between pages, on which its parts have different positions, looks and texts. */
export interface ControllerFile {
  name: string;
  /** Names of the controller's pages. A number creates that many pages, named by their index. */
  pages: string[] | number;
  /** Index of the page that is shown at first. Default 0. */
  page?: number;
}

/** Values of a part while a controller shows a certain page. Missing ones are as in the part's own layout. */
export interface PageValues {
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  scaleX?: number;
  scaleY?: number;
  rotation?: number;
  alpha?: number;
  touchable?: boolean;
  grey?: boolean;
  text?: string;
  icon?: string;
  color?: string;
}

export interface PartBase {
  name: string;
  x?: number;
  y?: number;
  /** Size of the part. Default: the size of its picture, component or text. */
  width?: number;
  height?: number;
  /** Pivot for scaling and turning, as fractions of the size. Default: the shown component's pivot, otherwise 0, 0. */
  pivot?: [x: number, y: number];
  anchored?: boolean;
  scale?: [x: number, y: number];
  rotation?: number;
  alpha?: number;
  /** Whether the part is visible at first. Default true. */
  visible?: boolean;
  /** If true, the part can be pressed anywhere in its box; if false, neither the part nor anything in it can be. */
  touchable?: boolean;
  grey?: boolean;
  /**
   * Edge or centre of the parent from which the part keeps its distance when the parent is resized. Default: the left
   * edge. "both" stretches the part.
   */
  pinX?: 'center' | 'right' | 'both';
  /**
   * Edge or middle of the parent from which the part keeps its distance when the parent is resized. Default: the upper
   * edge. "both" stretches the part. "camera" is for parts at the top of a screen: on long phones, they move down to
   * stay clear of the phone's camera.
   */
  pinY?: 'middle' | 'bottom' | 'both' | 'camera';
  /** Indexes of the pages on which the part is visible, by controller. All listed controllers must show such a page. */
  shows?: Record<string, number[]>;
  /** Values that the part has only on certain pages, by controller name and page index. */
  pages?: Record<string, Record<number, PageValues>>;
}

export interface ComponentPart extends PartBase {
  kind: 'component';
  /** The component to show: name of an item in the same package, or a full address. */
  item: string;
  /** `text` and `icon` are passed on to the component's parts "title" and "icon". */
  text?: string;
  icon?: string;
  /** Value that a progress bar shows at first, 0 to 100. Default 0. Has no effect on other components. */
  value?: number;
  /** Pages that the component's controllers show at first: page index by controller name. */
  select?: Record<string, number>;
}

export interface ImagePart extends PartBase {
  kind: 'image';
  /** The picture to show: name of an item in the same package, or a full address. */
  item: string;
  /** Tint, "#rrggbb": the picture's colours are multiplied by it. */
  color?: string;
  /** Shows only a fraction of the picture, for progress displays. Code can change the amount. */
  fill?: { method: FillMethod; amount: number };
}

/** A placeholder for a picture that code chooses. */
export interface LoaderPart extends PartBase {
  kind: 'loader';
  /** Address of the picture that is shown at first. */
  url?: string;
  /** How the picture is fitted into the loader's box. Default "contain": whole and centred. */
  fit?: 'contain' | 'stretch' | 'none';
}

export interface TextPart extends PartBase {
  kind: 'text';
  text?: string;
  /** Font, size, colour and so on. The font is a font family, or the address of a bitmap font. */
  look?: Partial<TextLook>;
  /**
   * How the sizes of the text and its box depend on each other. Default: "both" without a width, "height" with only a
   * width, otherwise "shrink".
   */
  fit?: TextFit;
}

export interface BoxPart extends PartBase {
  kind: 'box';
  style: BoxStyle;
}

export interface ListPart extends PartBase {
  kind: 'list';
  /** Component that is created for each entry. */
  item: string;
  /** Arrangement of the entries. Default "column". "pages": grids side by side, each as large as the list. */
  layout?: 'column' | 'row' | 'grid' | 'pages';
  /** Entries per line in "grid" and "pages". */
  columns?: number;
  /** Lines per page in "pages". */
  rows?: number;
  gapX?: number;
  gapY?: number;
  /** Extra room below the last line, for lists whose lower end is covered by something. */
  foot?: number;
  /** Centres the entries horizontally if they are narrower than the list. */
  centered?: boolean;
  /** Makes the list scroll. Default: it doesn't. */
  scroll?: ScrollFile;
  /** Number of entries at first, for lists that code doesn't fill. */
  count?: number;
}

export type PartFile = ComponentPart | ImagePart | LoaderPart | TextPart | BoxPart | ListPart;

export interface ScrollFile {
  axis: 'x' | 'y' | 'both';
  /** The content only comes to rest at whole pages, each as large as the visible area. */
  paged?: boolean;
  /** The content only comes to rest where an entry begins. */
  snapped?: boolean;
  /** The content can be pulled past its ends. Default true. */
  bounce?: boolean;
  /** Name of a controller of the parent component. Its page and the scroll page in view always have the same index. */
  pageBy?: string;
  /** The content can be dragged by a finger. Default true. */
  touch?: boolean;
  /** The content keeps moving after the finger is lifted. Default true. */
  inertia?: boolean;
  /** Fraction of its speed that the moving content keeps after one sixtieth of a second. Default 0.967. */
  deceleration?: number;
  /** Components in the gap while the content is pulled past its start (`header`) or its end (`footer`). */
  header?: PulledFile;
  footer?: PulledFile;
  /**
   * Endless scrolling: the first entry follows the last. Only works along a single axis, and if the content is longer
   * than the visible area by at least one entry.
   */
  loop?: boolean;
  /** Components for the scroll bars at the lower (`barX`) and right edge (`barY`). Their part "grip" is the handle. */
  barX?: string;
  barY?: string;
}

export interface PulledFile {
  /** The component for the header or footer: name of an item in the same package, or a full address. */
  item: string;
  /** Greatest length to which this component can be pulled out. Default: half the visible area. */
  most?: number;
}

export interface TransitionFile {
  name: string;
  /** Starts by itself when the component is created. */
  auto?: boolean;
  /** Number of runs, 0 for endless. Default: 1, or endless with `auto`. */
  times?: number;
  steps: TransitionStep[];
}

/** Properties that a transition can animate. x and y are offsets from the part's position. */
export type StepValue = 'x' | 'y' | 'scaleX' | 'scaleY' | 'rotation' | 'alpha';
type EaseName = keyof typeof eases;

export interface TransitionStep {
  /** Name of the animated part. Default: the component itself. */
  part?: string;
  value: StepValue;
  from: number;
  to: number;
  /** Delay from the start of the transition. Default 0. */
  start?: number;
  duration: number;
  /** Name of the easing function. Default "quadOut". */
  ease?: EaseName;
}
