import { STAGE_WIDTH } from '../../display';

/** How the page is held. The page keeps its setting in the global `screenOrientation`. */
export enum ScreenOrientation {
  portrait = 'portrait',
  sensor_portrait = 'sensor_portrait',
  landscape = 'landscape',
  sensor_landscape = 'sensor_landscape',
}

interface OrientedPage {
  screenOrientation?: string;
}

const TALL_SCREEN = 0.49;

export function pageOrientation(): string {
  return (globalThis as OrientedPage).screenOrientation ?? '';
}

export function setPageOrientation(orientation: string): void {
  (globalThis as OrientedPage).screenOrientation = orientation;
}

export function isPortrait(): boolean {
  const held = pageOrientation();
  return held === ScreenOrientation.portrait || held === ScreenOrientation.sensor_portrait;
}

export function isLandscape(): boolean {
  const held = pageOrientation();
  return held === ScreenOrientation.landscape || held === ScreenOrientation.sensor_landscape;
}

/** Size in physical pixels, as the page's canvas has it. */
interface CanvasSize {
  width: number;
  height: number;
}

/** The page has one canvas, which the whole game is drawn on. */
export function canvasSize(): CanvasSize {
  return document.querySelector('canvas')!;
}

export function isTallScreen({ width, height } = canvasSize()): boolean {
  if (isPortrait()) return width / height < TALL_SCREEN;
  return isLandscape() && height / width < TALL_SCREEN;
}

/** Platforms' own adverts stand elsewhere on screens that are more than twice as high as wide. */
export function isNarrowScreen({ width, height } = canvasSize()): boolean {
  return width / height < 0.5;
}

/** Length on the design canvas in the logical units that platforms place adverts in. */
export function toPlatformUnits(px: number, { width, height }: CanvasSize, pixelRatio: number): number {
  return (px * ((isPortrait() ? width : height) / STAGE_WIDTH)) / pixelRatio;
}
