import { expect, it } from 'vitest';
import { MUSIC_MARGIN } from '../../engine';
import { RESOURCE_FILES } from '../registry';
import { volumes } from '.';
import { effects } from './effects';
import { level, loudness, onPhone } from './loudness';
import { pieces, playPiece } from './music';
import { type Signal, samples } from './signal';
import { voices } from './voices';

/** Ids of the sounds for shots, hits and cries of pain. */
const FIGHT = [50004, 50005, 50006, 50007, 50008, 50009, 50023, 50024];
const decibels = (signal: Signal) => 20 * Math.log10(loudness(onPhone(signal)));

it('every sound starts at once, has a suitable loudness on phones, and has no click or thump at its ends', () => {
  const made = new Map([
    ...Object.entries(effects).map(([id, { make, volume }]) => [Number(id), level(make(), volume)] as const),
    ...Object.entries(voices).map(([id, make]) => [Number(id), level(make(), volumes.voice)] as const),
  ]);
  expect(made.size + Object.keys(pieces).length).toBe(
    RESOURCE_FILES.filter(([, group]) => group === 6).length,
  );
  const music = Math.max(
    ...Object.values(pieces).map((piece) => decibels(level(playPiece(piece), volumes.music))),
  );
  const faintestBlow = Math.min(...FIGHT.map((id) => decibels(made.get(id)!)));
  expect(faintestBlow).toBeGreaterThan(music + 3);
  for (const [id, signal] of made) {
    const seen = {
      id,
      clicks: Math.abs(signal[0]) + Math.abs(signal[signal.length - 1]) > 0.01,
      thumps: Math.abs(signal.reduce((sum, sample) => sum + sample, 0) / signal.length) > 0.005,
      late: signal.findIndex((sample) => Math.abs(sample) > 0.01) > samples(0.02),
      faint: decibels(signal) < music + 3,
      loud: decibels(signal) > faintestBlow + 10,
    };
    expect(seen).toEqual({ id, clicks: false, thumps: false, late: false, faint: false, loud: false });
  }
});

it('music loops without a seam', () => {
  const margin = samples(MUSIC_MARGIN);
  for (const piece of Object.values(pieces)) {
    const signal = playPiece(piece);
    const end = signal.length - margin;
    for (let i = -margin; i < margin; i += 7) expect(signal[margin + i]).toBeCloseTo(signal[end + i], 5);
  }
});
