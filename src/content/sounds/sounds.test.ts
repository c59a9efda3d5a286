import { expect, it } from 'vitest';
import { MUSIC_MARGIN } from '../../engine';
import { RESOURCE_FILES } from '../registry';
import { effects } from './effects';
import { level, loudness } from './loudness';
import { pieces, playPiece } from './music';
import { samples } from './signal';
import { voices } from './voices';

it('there is a sound for every id, as loud as meant, without a click at its ends', () => {
  const made = [
    ...Object.values(effects).map(({ make, volume }) => ({ signal: level(make(), volume), volume })),
    ...Object.values(voices).map((make) => ({ signal: level(make(), 0.2), volume: 0.2 })),
  ];
  expect(made.length + Object.keys(pieces).length).toBe(
    RESOURCE_FILES.filter(([, group]) => group === 6).length,
  );
  for (const { signal, volume } of made) {
    expect(Math.abs(signal[0]) + Math.abs(signal[signal.length - 1])).toBeLessThan(0.01);
    expect(loudness(signal) / volume).toBeGreaterThan(0.8);
  }
});

it('music goes on over its turn as if nothing had happened', () => {
  const margin = samples(MUSIC_MARGIN);
  for (const piece of Object.values(pieces)) {
    const signal = playPiece(piece);
    const end = signal.length - margin;
    for (let i = -margin; i < margin; i += 7) expect(signal[margin + i]).toBeCloseTo(signal[end + i], 5);
  }
});
