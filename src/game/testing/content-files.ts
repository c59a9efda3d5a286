import { bootSection } from '../../content/boot-data/boot-section';
import { group as effects } from '../../content/effects';
import { body, box, node } from '../../content/kit/tree';
import { group as materials } from '../../content/materials';
import { resourcePath } from '../../content/registry';
import { group as runner } from '../../content/runner';
import { group as scenes } from '../../content/scenes';
import { group as tower } from '../../content/tower';
import { group as war } from '../../content/war';
import { loader } from '../../engine';
import * as W from '../../framework';
import { createTexture, hierarchyFormat } from '../../scene3d';
import { holdTime } from './game-time';
import { startNewPlayer } from './new-player';

const files = new Map<string, unknown>();

/** Real files of levels and scenes, soldiers without a figure; the clock moves by `play` only. */
export async function prepareFiles(): Promise<void> {
  const output = {
    write: (path: string, content: Uint8Array | string) =>
      void files.set(path, typeof content === 'string' ? content : Uint8Array.from(content).buffer),
    json: (path: string, value: unknown) => void files.set(path, JSON.parse(JSON.stringify(value))),
  };
  for (const group of [runner, war, tower, effects, materials, scenes]) await group.build(output);
  for (let id = 1001; id <= 1014; id++) {
    const name = `Player${id - 1000}`;
    const shape = box([0, 0.8, 0], [0.7, 1.6, 0.7]);
    const root = node(name, { components: [body(false, shape)] }, [node(name, {}, [node('player')])]);
    files.set(resourcePath(id)!, { format: hierarchyFormat, root });
  }
  // Nothing is drawn: any picture will do.
  loader.request = (url, _form, done) => done(files.get(url) ?? {});
  loader.handle('texture', (picture, _url, done) => done(createTexture(picture)));
  W.LM.init(bootSection('test'));
  W.Lao.i();
  W.Lao.sp3();
  W.Lao.sc3();
  holdTime();
  startNewPlayer();
}
