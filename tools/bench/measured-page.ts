import type { Page } from 'playwright-core';
import { GamePage } from '../play/game-page';

/** How much slower a phone is than this machine. */
export const SLOWER = 4;

/** The game's page, made ready to be measured on a machine without a graphics chip. */
export async function openForMeasuring(...settings: string[]): Promise<GamePage> {
  const game = await GamePage.open(undefined, ...settings);
  await prepareForMeasuring(game.page);
  return game;
}

export async function prepareForMeasuring(page: Page): Promise<void> {
  await page.addInitScript(countDrawCalls, CORNERS);
}

/** By the time that counts, the browser has made the script fast, and pictures and programs are on the graphics chip. */
export const warmUp = (page: Page): Promise<unknown> => page.evaluate(showFrames, 300);

/** In the page: draws the next frames in its own rhythm and answers the draw calls of each. */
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

/** Arguments that say how many corners are drawn. */
const CORNERS = { drawArrays: 2, drawElements: 1, drawArraysInstanced: 2, drawElementsInstanced: 1 };

/**
 * In the page, before its scripts run: counts the draw calls of both drawing libraries. Each draws a single triangle,
 * since a machine without a graphics chip would need long for all; for the script that is the same.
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
