import { type BitmapFont, loadBitmapFont, loadFont, loadScene, type Scene2D } from '../../../display';
import { clock } from '../../../engine';
import * as W from '../../../framework';

/** A function and its `this`. The function calls `done` when its work has ended. */
type Task = readonly [caller: object | null, run: (done: () => void) => void];

const ended = ([caller, run]: Task) => new Promise<void>((done) => run.call(caller, done));

/** Waits on the engine's clock, then calls `fn` and resolves. */
export function delay(ms: number, caller: object | null = null, fn?: () => void): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      fn?.call(caller);
      resolve();
    };
    clock.once(ms, caller ?? end, end);
  });
}

export async function inTurn(tasks: readonly Task[]): Promise<void> {
  for (const task of tasks) await ended(task);
}

export async function together(tasks: readonly Task[]): Promise<void> {
  await Promise.all(tasks.map(ended));
}

export const sceneOf = (path: string): Promise<Scene2D | null> =>
  new Promise((resolve) => loadScene(path, resolve));

export const resources = (list: string[]): Promise<void> =>
  new Promise((resolve) => W.LM.creatByJson(null, resolve, list));

/** Loads outline and bitmap fonts (".fnt") by path and name. Resolves when the last one in the list has loaded. */
export function fonts(
  list: readonly (readonly [path: string, name: string])[],
  each: (name: string, font: FontFace | BitmapFont | null) => void,
): Promise<void> {
  return new Promise((resolve) => {
    if (list.length === 0) resolve();
    list.forEach(([path, name], i) => {
      const end = (font: FontFace | BitmapFont | null) => {
        each(name, font);
        if (i === list.length - 1) resolve();
      };
      if (path.endsWith('.fnt')) loadBitmapFont(name, path, end);
      else loadFont(name, path, end);
    });
  });
}
