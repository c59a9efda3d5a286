import { RATE, type Signal } from './signal';

const window = Math.round(RATE * 0.05);
const peakLimit = 0.89;

/** Phone speakers play almost nothing below this frequency, in hertz. */
const SPEAKER = 500;
/** Quality factors of two filter stages. Together they form a steep high-pass filter (Butterworth, fourth order). */
const STEEPNESS = [0.5412, 1.3066];

/** Simulates a phone speaker with a high-pass filter. */
export function onPhone(signal: Signal): Signal {
  const turn = (2 * Math.PI * SPEAKER) / RATE;
  return STEEPNESS.reduce((input, steepness) => {
    const bend = Math.sin(turn) / (2 * steepness);
    const share = (1 + Math.cos(turn)) / 2 / (1 + bend);
    const [last, before] = [(2 * Math.cos(turn)) / (1 + bend), (1 - bend) / (1 + bend)];
    const output = new Float32Array(input.length);
    for (let i = 0; i < input.length; i++) {
      const change = input[i] - 2 * (input[i - 1] ?? 0) + (input[i - 2] ?? 0);
      output[i] = share * change + last * (output[i - 1] ?? 0) - before * (output[i - 2] ?? 0);
    }
    return output;
  }, signal);
}

/** RMS amplitude of the loudest 50 ms of a sound. It decides how loud a short sound seems. */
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

/** Scales a sound to the loudness `target` on phone speakers. High peaks are compressed instead of clipped. */
export function level(signal: Signal, target: number): Signal {
  const gain = target / (loudness(onPhone(signal)) || 1);
  return signal.map((sample) => peakLimit * Math.tanh((sample * gain) / peakLimit));
}
