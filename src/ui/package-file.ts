import type { BoxStyle, FillMethod, TextFit, TextLook } from '../display';
import type { eases } from '../engine';

/**
 * The layout of one package: components with their named parts, pictures and painted letters. Distances are
 * stage units, angles degrees, times seconds. What is left out has the default that its line names.
 */
export interface PackageFile {
  /** Files may share a name: together they hold the items of one package. */
  name: string;
  /** Directories of the packages that have to be there before it. */
  needs?: string[];
  /** By item name; the address of one is "ui://Package/Item". */
  items: Record<string, ItemFile>;
}

export type ItemFile = ComponentFile | PictureFile | FontFile;

/** Left, top, width, height on an atlas picture, in its pixels. */
export type AtlasBox = [x: number, y: number, width: number, height: number];

export interface PictureFile {
  kind: 'picture';
  /** Which of the package's atlas pictures. Default 0. */
  atlas?: number;
  box: AtlasBox;
  /** Stage units for one pixel. Default 1; 0.5 for art drawn at double size. */
  scale?: number;
  /** Borders that keep their size when the picture is stretched, in its pixels: left, top, right, bottom. */
  borders?: [left: number, top: number, right: number, bottom: number];
  tiled?: boolean;
}

/** Letters drawn as pictures, by character. */
export interface FontFile {
  kind: 'font';
  atlas?: number;
  /** Height of the letters in pixels. */
  height: number;
  /** `advance` is the way to the next letter in pixels; default the width. */
  glyphs: Record<string, { box: AtlasBox; advance?: number }>;
}

export interface ComponentFile {
  kind: 'component';
  width: number;
  height: number;
  /** The kit's own class when none is bound to the item. Default "component". */
  as?: 'component' | 'button' | 'bar';
  /** Point about which it scales and turns, as shares of the size. Default 0, 0; of a button its middle. */
  pivot?: [x: number, y: number];
  /** The component's x and y name its pivot, not its left top corner. */
  anchored?: boolean;
  controllers?: ControllerFile[];
  /** In the order of drawing. */
  parts?: PartFile[];
  transitions?: TransitionFile[];
  /** Cuts off what reaches over the edges. */
  clip?: boolean;
  /** Lets the parts be dragged; implies `clip`. */
  scroll?: ScrollFile;
  /** Name of the part whose shape cuts the others. */
  mask?: string;
  /**
   * Takes presses where no part does, so that nothing below gets them. Default: buttons, open screens and whatever
   * code listens to for presses.
   */
  solid?: boolean;
}

export interface ControllerFile {
  name: string;
  /** Names of the pages; a number makes that many pages named by their index. */
  pages: string[] | number;
  /** Index at the start. Default 0. */
  page?: number;
}

/** What a part may have on one page of a controller; left-out values stay as laid out. */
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
  /** Default: the size of the picture, component or text. */
  width?: number;
  height?: number;
  /** Default: the component's own, else 0, 0. */
  pivot?: [x: number, y: number];
  anchored?: boolean;
  scale?: [x: number, y: number];
  rotation?: number;
  alpha?: number;
  /** Default true. */
  visible?: boolean;
  /** True takes presses on its own box too; false takes none, with all that is in it. */
  touchable?: boolean;
  grey?: boolean;
  /** What happens when the parent's size differs from the laid-out one. Default: the left top corner holds. */
  pinX?: 'center' | 'right' | 'both';
  /** "camera" is for what stands at the top of a screen: it gives way on long phones. */
  pinY?: 'middle' | 'bottom' | 'both' | 'camera';
  /** Pages on which the part is there, by controller; it must be there for all of them. */
  shows?: Record<string, number[]>;
  /** Values by controller and page index. */
  pages?: Record<string, Record<number, PageValues>>;
}

export interface ComponentPart extends PartBase {
  kind: 'component';
  /** Item of the same package, or a whole address. */
  item: string;
  /** Go to the parts "title" and "icon" of the component. */
  text?: string;
  icon?: string;
  /** Of a bar, 0 to 100. Default 0. */
  value?: number;
  /** Pages of the component's own controllers at the start. */
  select?: Record<string, number>;
}

export interface ImagePart extends PartBase {
  kind: 'image';
  /** Picture of the same package, or a whole address. */
  item: string;
  /** Multiplies the picture, "#rrggbb". */
  color?: string;
  /** Shows only a share of the picture, which code then changes. */
  fill?: { method: FillMethod; amount: number };
}

/** A place for a picture that code chooses. */
export interface LoaderPart extends PartBase {
  kind: 'loader';
  /** Address at the start. */
  url?: string;
  /** How the picture meets the loader's size. Default "contain": whole, centred. */
  fit?: 'contain' | 'stretch' | 'none';
}

export interface TextPart extends PartBase {
  kind: 'text';
  text?: string;
  /** The font is a family name, or the address of painted letters. */
  look?: Partial<TextLook>;
  /** Default "both" without a width, "height" with a width only, else "shrink". */
  fit?: TextFit;
}

export interface BoxPart extends PartBase {
  kind: 'box';
  style: BoxStyle;
}

export interface ListPart extends PartBase {
  kind: 'list';
  /** Component of the entries. */
  item: string;
  /** Default "column". "pages" fills one grid after the other, side by side. */
  layout?: 'column' | 'row' | 'grid' | 'pages';
  /** Entries side by side in "grid" and "pages". */
  columns?: number;
  /** Lines of a page in "pages". */
  rows?: number;
  gapX?: number;
  gapY?: number;
  /** Free room below the last line, where something covers the end of the view. */
  foot?: number;
  /** Centres the entries when they take less than the list's width. */
  centered?: boolean;
  /** Without it the list stands still. */
  scroll?: ScrollFile;
  /** Entries at the start, for lists that code doesn't fill. */
  count?: number;
}

export type PartFile = ComponentPart | ImagePart | LoaderPart | TextPart | BoxPart | ListPart;

export interface ScrollFile {
  axis: 'x' | 'y' | 'both';
  /** Stops at whole views only. */
  paged?: boolean;
  /** Stops at the edges of entries only. */
  snapped?: boolean;
  /** Can be pulled past the ends. Default true. */
  bounce?: boolean;
  /** Controller of the parent whose page is the page in view, both ways. */
  pageBy?: string;
  /** Follows a finger. Default true. */
  touch?: boolean;
  /** Runs on when it is let go. Default true. */
  inertia?: boolean;
  /** What is left of the speed after one sixtieth of a second. Default 0.967. */
  deceleration?: number;
  /** Components that stand in the gap while the content is pulled past its start or its end. */
  header?: PulledFile;
  footer?: PulledFile;
  /** After the last entry comes the first again: in lists along one axis that are an entry longer than the view. */
  loop?: boolean;
  /** Components that tell the place, at the lower and at the right edge; each has a part "grip". */
  barX?: string;
  barY?: string;
}

export interface PulledFile {
  /** Item of the same package, or a whole address. */
  item: string;
  /** Its length when it is pulled out as far as it goes. Default: half the view. */
  most?: number;
}

export interface TransitionFile {
  name: string;
  /** Plays by itself as soon as the component is on the stage. */
  auto?: boolean;
  /** Runs through; 0 is endless. Default 1, with `auto` endless. */
  times?: number;
  steps: TransitionStep[];
}

/** Numbers that a transition moves. x and y are distances from where the part stands. */
export type StepValue = 'x' | 'y' | 'scaleX' | 'scaleY' | 'rotation' | 'alpha';
type EaseName = keyof typeof eases;

export interface TransitionStep {
  /** Name of the part; left out it is the component itself. */
  part?: string;
  value: StepValue;
  from: number;
  to: number;
  /** Default 0. */
  start?: number;
  duration: number;
  /** Default "quadOut". */
  ease?: EaseName;
}
