import type { ContentGroup } from '../kit/content-group';
import { resourcePath } from '../registry';
import { effects } from './effects';
import { level } from './loudness';
import { mp3Writer } from './mp3';
import { pieces, playPiece } from './music';
import { voices } from './voices';

/** Target loudness of the soldiers' voices and of the music. Each sound effect has its own. */
export const volumes = { voice: 0.15, music: 0.065 };

export const group: ContentGroup = {
  start: false,
  uses: ['engine/sound/music-loop.ts'],
  async build(output) {
    const encode = await mp3Writer();
    const write = (id: number | string, file: Uint8Array) => output.write(resourcePath(Number(id)), file);
    for (const [id, { volume, make }] of Object.entries(effects))
      write(id, encode(level(make(), volume), 48));
    for (const [id, make] of Object.entries(voices)) write(id, encode(level(make(), volumes.voice), 48));
    for (const [id, piece] of Object.entries(pieces))
      write(id, encode(level(playPiece(piece), volumes.music), 64));
  },
};
