import { STAGE_WIDTH } from '../../display';

/** Orientation of the page, kept in the global variable `screenOrientation`. */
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

/** Size of the page's canvas in physical pixels. */
interface CanvasSize {
  width: number;
  height: number;
}

/** Returns the page's only canvas, whose `width` and `height` are the size. */
export function canvasSize(): CanvasSize {
  return document.querySelector('canvas')!;
}

export function isTallScreen({ width, height } = canvasSize()): boolean {
  if (isPortrait()) return width / height < TALL_SCREEN;
  return isLandscape() && height / width < TALL_SCREEN;
}

/** True on screens more than twice as high as wide, where some platforms' adverts are placed lower. */
export function isNarrowScreen({ width, height } = canvasSize()): boolean {
  return width / height < 0.5;
}

/** Converts a length in stage units to the logical units in which platforms place adverts. */
export function toPlatformUnits(px: number, { width, height }: CanvasSize, pixelRatio: number): number {
  return (px * ((isPortrait() ? width : height) / STAGE_WIDTH)) / pixelRatio;
}
