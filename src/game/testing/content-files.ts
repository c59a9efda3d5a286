import { bootSection } from '../../content/boot-data/boot-section';
import { group as effects } from '../../content/effects';
import { group as materials } from '../../content/materials';
import { group as runner } from '../../content/runner';
import { group as scenes } from '../../content/scenes';
import { group as tower } from '../../content/tower';
import { group as war } from '../../content/war';
import { loader } from '../../engine';
import * as W from '../../framework';
import { createTexture } from '../../scene3d';
import { holdTime } from './game-time';
import { startNewPlayer } from './new-player';
import { plainFile } from './plain-files';

const files = new Map<string, unknown>();

/** Prepares a test that plays levels: real level files, invisible soldiers, a clock that only `play` advances. */
export async function prepareFiles(): Promise<void> {
  const output = {
    write: (path: string, content: Uint8Array | string) =>
      void files.set(path, typeof content === 'string' ? content : Uint8Array.from(content).buffer),
    json: (path: string, value: unknown) => void files.set(path, JSON.parse(JSON.stringify(value))),
  };
  for (const group of [runner, war, tower, effects, materials, scenes]) await group.build(output);
  // Nothing is drawn, so an empty object will do for every other file, such as a picture.
  loader.request = (url, _form, done) => done(files.get(url) ?? plainFile(url) ?? {});
  loader.handle('texture', (picture, _url, done) => done(createTexture(picture)));
  W.LM.init(bootSection('test'));
  W.Lao.i();
  W.Lao.sp3();
  W.Lao.sc3();
  holdTime();
  startNewPlayer();
}
