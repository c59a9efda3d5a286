import { clock, frame, host } from '../engine';
import { DisplayNode } from './display-node';
import { refreshExternalPictures } from './external-picture';
import type { Picture } from './picture';
import { PixelRatio } from './pixel-ratio';
import {
  AccessibilitySystem,
  type Container,
  EventSystem,
  extensions,
  RenderTexture,
  Ticker,
  WebGLRenderer,
} from './pixi';
import { listenToPage, Pointers } from './pointers';
import { stage } from './stage';
import { STAGE_WIDTH } from './stage-fit';

/** Draws the 3D picture into the canvas, over what is there. Size in device pixels. */
type SpacePainter = (width: number, height: number) => void;

export const pointers = new Pointers(stage);

const ratio = new PixelRatio(1);
let renderer: WebGLRenderer | null = null;
let paintSpace: SpacePainter | null = null;
let unseen: RenderTexture | null = null;

export function setSpacePainter(painter: SpacePainter | null): void {
  paintSpace = painter;
}

/** What the graphics chip gets before it is shown: one thing in each frame. */
const expected = new Set<Picture | DisplayNode>();

export function drawSoon(thing: Picture | DisplayNode): void {
  expected.add(thing);
}

/** Frames for which the canvas keeps the picture that it shows. */
let kept = 0;

/** For a change that nobody shall see half-way: whoever begins it says how long it may last, and 0 at its end. */
export function keepPicture(frames: number): void {
  kept = frames;
}

/** The one context, shared by both drawing libraries. Null until `start` is done. */
export function graphicsContext(): WebGL2RenderingContext | null {
  return renderer ? (renderer.gl as WebGL2RenderingContext) : null;
}

/** Takes the canvas over: its size, its place in the window, its context and its pointers. */
export async function start(canvas: HTMLCanvasElement): Promise<void> {
  const settings: WebGLContextAttributes = {
    alpha: false,
    antialias: true,
    depth: true,
    // For masks.
    stencil: true,
    powerPreference: 'high-performance',
  };
  const context = host.lacksWebGL2 ? null : canvas.getContext('webgl2', settings);
  if (!context)
    throw new Error('手机不支持 WebGL2，请更新系统 / This phone lacks WebGL2: an update may help');
  // Pointers and frames are ours; the library's own would do all the work twice.
  extensions.remove(EventSystem, AccessibilitySystem);
  Ticker.system.autoStart = false;
  Ticker.system.stop();
  const starting = new WebGLRenderer();
  await starting.init({
    canvas,
    context,
    skipExtensionImports: true,
    // As it is: each change of size makes the canvas anew, and the window gives it its own further down.
    width: canvas.width,
    height: canvas.height,
  });
  const { gc, canvasText } = starting;
  // Each text that was ever shown would leave its key there. The field is the library's own: an update may rename it.
  if (!canvasText['_activeTextures']) throw new Error('The 2D library keeps its texts elsewhere');
  gc.addCollection(canvasText, '_activeTextures', 'hash');
  renderer = starting;
  // The 3D library starts on this context next, and again after a loss: it expects it as new.
  takeContext(starting);
  canvas.addEventListener('webglcontextrestored', () => takeContext(starting));
  canvas.style.position = 'fixed';
  fitWindow();
  window.addEventListener('resize', fitWindow);
  listenToPage(pointers, canvas);
  frame.draw = drawFrame;
}

/** 2D nodes behind, the 3D picture, 2D nodes above. */
function drawFrame(): void {
  if (!renderer || renderer.context.isLost) return;
  if (kept > 0) {
    kept--;
    return;
  }
  if (ratio.frame(clock.delta)) fitWindow();
  // The library frees what it hasn't drawn for long from here.
  Ticker.system.update(clock.now);
  takeContext(renderer);
  renderer.render({ container: stage.behind.view, clear: true, clearColor: stage.color });
  paintSpace?.(renderer.canvas.width, renderer.canvas.height);
  takeContext(renderer);
  refreshExternalPictures(renderer);
  drawNext(renderer);
  renderer.render({ container: stage.view, clear: false });
}

function drawNext(renderer: WebGLRenderer): void {
  for (const thing of expected) {
    expected.delete(thing);
    if (thing.destroyed) continue;
    if (thing instanceof DisplayNode) drawUnseen(renderer, thing.view);
    else renderer.texture.initSource(thing.source);
    return;
  }
}

/** Into a picture of one pixel, also while it is hidden: its letters are drawn then. */
function drawUnseen(renderer: WebGLRenderer, view: Container): void {
  const { visible } = view;
  view.visible = true;
  unseen ??= RenderTexture.create({ width: 1, height: 1 });
  renderer.render({ container: view, target: unseen });
  view.disableRenderGroup();
  view.visible = visible;
}

/** Before 2D work, since others have used the context meanwhile. */
function takeContext(renderer: WebGLRenderer): void {
  renderer.resetState();
  // The library takes this for granted, and filters would get a coloured ground.
  renderer.gl.clearColor(0, 0, 0, 0);
}

function fitWindow(): void {
  // A page that is being turned or put away can be without size for a moment.
  if (!renderer || window.innerWidth === 0 || window.innerHeight === 0) return;
  // A canvas of another size is empty.
  kept = 0;
  ratio.setDevice(window.devicePixelRatio);
  stage.resize(window.innerWidth, window.innerHeight);
  const { left, clientWidth, clientHeight, clientScale } = stage.fit;
  renderer.resize(STAGE_WIDTH, stage.height, clientScale * ratio.value);
  const { style } = renderer.canvas as HTMLCanvasElement;
  style.left = `${left}px`;
  style.top = '0';
  style.width = `${clientWidth}px`;
  style.height = `${clientHeight}px`;
}
