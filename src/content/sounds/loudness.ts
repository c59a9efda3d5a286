import { RATE, type Signal } from './signal';

const window = Math.round(RATE * 0.05);
const peakLimit = 0.89;

/** Loudest 50 ms: what the ear takes as the strength of a short sound. */
export function loudness(signal: Signal): number {
  let loudest = 0;
  for (let start = 0; start < signal.length; start += window >> 1) {
    let power = 0;
    const end = Math.min(signal.length, start + window);
    for (let i = start; i < end; i++) power += signal[i] ** 2;
    loudest = Math.max(loudest, power / window);
  }
  return Math.sqrt(loudest);
}

/** Brings a sound to the given loudness; peaks above the limit are rounded off, never cut. */
export function level(signal: Signal, target: number): Signal {
  const gain = target / (loudness(signal) || 1);
  return signal.map((sample) => peakLimit * Math.tanh((sample * gain) / peakLimit));
}
