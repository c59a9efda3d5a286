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

/** Renders the 3D scene into the canvas, on top of the 2D background. The size is in device pixels. */
type SpacePainter = (width: number, height: number) => void;

export const pointers = new Pointers(stage);

const ratio = new PixelRatio(1);
let renderer: WebGLRenderer | null = null;
let paintSpace: SpacePainter | null = null;
let unseen: RenderTexture | null = null;

export function setSpacePainter(painter: SpacePainter | null): void {
  paintSpace = painter;
}

/** Pictures and nodes to upload to the GPU before they are first shown, one per frame. */
const expected = new Set<Picture | DisplayNode>();

export function drawSoon(thing: Picture | DisplayNode): void {
  expected.add(thing);
}

/** Number of frames for which the canvas still keeps its current image. */
let kept = 0;

/** Freezes the canvas for up to this many frames, to hide a change that takes several; 0 ends the freeze. */
export function keepPicture(frames: number): void {
  kept = frames;
}

/** The WebGL context that the 2D and the 3D library share; null until `start` has finished. */
export function graphicsContext(): WebGL2RenderingContext | null {
  return renderer ? (renderer.gl as WebGL2RenderingContext) : null;
}

/** Creates the renderer for a canvas, fits the canvas to the window and listens to pointers. */
export async function start(canvas: HTMLCanvasElement): Promise<void> {
  const settings: WebGLContextAttributes = {
    alpha: false,
    antialias: true,
    depth: true,
    // Needed for masks.
    stencil: true,
    powerPreference: 'high-performance',
  };
  const context = host.lacksWebGL2 ? null : canvas.getContext('webgl2', settings);
  if (!context)
    throw new Error('手机不支持 WebGL2，请更新系统 / This phone lacks WebGL2: an update may help');
  // The game handles pointers and frames itself: the library's own systems would repeat all the work.
  extensions.remove(EventSystem, AccessibilitySystem);
  Ticker.system.autoStart = false;
  Ticker.system.stop();
  const starting = new WebGLRenderer();
  await starting.init({
    canvas,
    context,
    skipExtensionImports: true,
    // Keeps the current size, as every change reallocates the canvas. `fitWindow` sets the final size below.
    width: canvas.width,
    height: canvas.height,
  });
  const { gc, canvasText } = starting;
  // Adds `_activeTextures`, which would keep a key for every text ever shown, to the library's own clean-up. The field
  // is private, so an update of the library may rename it.
  if (!canvasText['_activeTextures']) throw new Error('The 2D library keeps its texts elsewhere');
  gc.addCollection(canvasText, '_activeTextures', 'hash');
  renderer = starting;
  // The 3D library, which starts next, expects an unused WebGL context, also after a lost one has been restored.
  takeContext(starting);
  canvas.addEventListener('webglcontextrestored', () => takeContext(starting));
  canvas.style.position = 'fixed';
  fitWindow();
  window.addEventListener('resize', fitWindow);
  listenToPage(pointers, canvas);
  frame.draw = drawFrame;
}

/** Draws the 2D background, then the 3D scene, then the other 2D nodes. */
function drawFrame(): void {
  if (!renderer || renderer.context.isLost) return;
  if (kept > 0) {
    kept--;
    return;
  }
  if (ratio.frame(clock.delta)) fitWindow();
  // Lets the library free resources that haven't been drawn for long.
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

/** Draws a node, even a hidden one, into a texture of one pixel, so that its texts are rendered in advance. */
function drawUnseen(renderer: WebGLRenderer, view: Container): void {
  const { visible } = view;
  view.visible = true;
  unseen ??= RenderTexture.create({ width: 1, height: 1 });
  renderer.render({ container: view, target: unseen });
  view.disableRenderGroup();
  view.visible = visible;
}

/** Resets the WebGL state before 2D rendering, as the 3D library has changed it. */
function takeContext(renderer: WebGLRenderer): void {
  renderer.resetState();
  // The library expects a transparent clear colour; with another one, filters would get a coloured background.
  renderer.gl.clearColor(0, 0, 0, 0);
}

function fitWindow(): void {
  // The window's size can be 0 for a moment while the page is rotated or minimised.
  if (!renderer || window.innerWidth === 0 || window.innerHeight === 0) return;
  // Resizing clears the canvas, so it must be drawn again at once.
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
