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
    // One that no family has stops the build: the player would see it in a letter of the system's.
    const others = texts.match(/[^ -~\s]/g) ?? [];
    output.write('fonts/game.otf', fontFile('Game', [...latin, ...others]));
  },
};

function textBelow(path: string): string {
  if (!statSync(path).isDirectory()) return path.includes('.test.') ? '' : readFileSync(path, 'utf8');
  return readdirSync(path)
    .map((name) => textBelow(join(path, name)))
    .join('');
}
