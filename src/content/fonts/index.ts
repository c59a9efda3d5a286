import { readdirSync, readFileSync, statSync } from 'node:fs';
import { join } from 'node:path';
import type { ContentGroup } from '../kit/content-group';
import { fontFile } from '../kit/font-file';
import { findGlyph } from '../kit/letters';

/** Folders with the texts that the player sees. The font has only their characters and ASCII. */
const speaking = ['game', 'ads', 'fgui', 'content/screens'];
const latin = String.fromCharCode(...Array.from({ length: 95 }, (_, i) => 32 + i));
const COMMENT = /^\s*(\/[/*]|\*)/;

export const group: ContentGroup = {
  start: true,
  uses: speaking,
  build(output) {
    const files = speaking.flatMap((folder) => filesBelow(join('src', folder)));
    const letters = files.flatMap((file) => lettersIn(readFileSync(file, 'utf8'), file));
    output.write('fonts/game.otf', fontFile('Game', [...latin, ...letters]));
  },
};

/** Lists the non-ASCII characters of a source file. Throws if a text has one that no font of the game contains. */
export function lettersIn(source: string, file: string): string[] {
  return source.split('\n').flatMap((line, i) =>
    (line.match(/[^ -~\s]/gu) ?? []).filter((letter) => {
      if (findGlyph(letter)) return true;
      if (COMMENT.test(line)) return false;
      throw new Error(`${file}:${i + 1} shows "${letter}", which no font of the game has`);
    }),
  );
}

function filesBelow(path: string): string[] {
  if (!statSync(path).isDirectory()) return path.includes('.test.') ? [] : [path];
  return readdirSync(path).flatMap((name) => filesBelow(join(path, name)));
}
