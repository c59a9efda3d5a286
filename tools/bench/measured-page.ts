import type { Page } from 'playwright-core';
import { GamePage } from '../play/game-page';

/** Factor by which a phone is slower than this machine. */
export const SLOWER = 4;

/** Opens the game's page for measurements on a machine without a GPU. */
export async function openForMeasuring(...settings: string[]): Promise<GamePage> {
  const game = await GamePage.open(undefined, ...settings);
  await prepareForMeasuring(game.page);
  return game;
}

export async function prepareForMeasuring(page: Page): Promise<void> {
  await page.addInitScript(countDrawCalls, CORNERS);
}

/** Draws frames until the browser has optimised the scripts, and textures and shaders are on the GPU. */
export const warmUp = (page: Page): Promise<unknown> => page.evaluate(showFrames, 300);

/** Runs in the page: draws the next frames at its normal frame rate and returns the draw calls of each. */
export function showFrames(count: number): Promise<number[]> {
  const { frame } = Engine;
  const rest = frame.step;
  const draws: number[] = [];
  frame.drawing = true;
  return new Promise((done) => {
    frame.step = () => {
      window.drawCalls = 0;
      playFrames(1);
      draws.push(window.drawCalls);
      if (draws.length < count) return;
      frame.step = rest;
      frame.drawing = false;
      done(draws);
    };
  });
}

declare global {
  interface Window {
    drawCalls: number;
  }
}

/** Index of the argument with the number of vertices to draw, by WebGL function. */
const CORNERS = { drawArrays: 2, drawElements: 1, drawArraysInstanced: 2, drawElementsInstanced: 1 };

/**
 * Runs in the page before its scripts: counts the draw calls of both rendering libraries. Each call draws only its
 * first triangle. More would be slow without a GPU, and the scripts' time stays the same.
 */
function countDrawCalls(corners: typeof CORNERS): void {
  const context = WebGL2RenderingContext.prototype;
  for (const [name, place] of Object.entries(corners) as [keyof typeof CORNERS, number][]) {
    const draw = context[name] as (...values: number[]) => void;
    Object.assign(context, {
      [name](...values: number[]) {
        window.drawCalls++;
        values[place] = Math.min(values[place], 3);
        draw.apply(this, values);
      },
    });
  }
}
