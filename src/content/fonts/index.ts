import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { ContentGroup } from '../kit/content-group';
import { fontFile } from '../kit/font-file';

/** Every character that a source file shows to the player must be in the font: it is cut to these folders. */
const speaking = ['game', 'ads', 'fgui', 'content/screens'];
const latin = String.fromCharCode(...Array.from({ length: 95 }, (_, i) => 32 + i));

export const group: ContentGroup = {
  start: true,
  uses: speaking,
  build(output) {
    const texts = speaking.map((folder) => textBelow(join('src', folder))).join('');
    const chinese = texts.match(/[×：！？，。、…\u4e00-\u9fff]/g) ?? [];
    output.write('fonts/game.otf', fontFile('Game', [...latin, ...chinese]));
  },
};

function textBelow(path: string): string {
  if (!statSync(path).isDirectory()) return path.includes('.test.') ? '' : readFileSync(path, 'utf8');
  return readdirSync(path)
    .map((name) => textBelow(join(path, name)))
    .join('');
}
