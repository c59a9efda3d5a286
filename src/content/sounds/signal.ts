/** Sample rate of all sounds, in hertz. */
export const RATE = 32000;

/** Mono audio samples, -1 to 1. */
export type Signal = Float32Array;

export type Wave = 'sine' | 'triangle' | 'square' | 'saw';

interface Tone {
  /** Pitch in hertz at the start. It glides exponentially to `to`, or stays the same without `to`. */
  from: number;
  to?: number;
  /** Duration in seconds. */
  length: number;
  wave?: Wave;
  volume?: number;
  /** Seconds until full volume. */
  attack?: number;
  /** How fast the tone fades; 0 keeps its volume until the end. */
  decay?: number;
  /** Vibrato: frequency in hertz, and depth as a fraction of the pitch. */
  wobble?: [speed: number, depth: number];
}

const waves: Record<Wave, (turn: number) => number> = {
  sine: (turn) => Math.sin(turn * 2 * Math.PI),
  triangle: (turn) => 1 - 4 * Math.abs((turn % 1) - 0.5),
  square: (turn) => Math.tanh(6 * Math.sin(turn * 2 * Math.PI)) * 0.7,
  saw: (turn) => 1 - 2 * (turn % 1),
};

export const samples = (seconds: number): number => Math.round(seconds * RATE);

export function tone({ from, to = from, length, wave = 'sine', ...shape }: Tone): Signal {
  const signal = new Float32Array(samples(length));
  const [speed, depth] = shape.wobble ?? [0, 0];
  let turn = 0;
  for (let i = 0; i < signal.length; i++) {
    const pitch = from * (to / from) ** (i / signal.length);
    turn += (pitch * (1 + depth * Math.sin((i / RATE) * speed * 2 * Math.PI))) / RATE;
    signal[i] = waves[wave](turn);
  }
  return envelope(signal, shape);
}

interface Noise {
  length: number;
  /** Limits of the frequency band, in hertz. During the sound, the upper limit moves from `high` to `to`. */
  low?: number;
  high?: number;
  to?: number;
  volume?: number;
  attack?: number;
  decay?: number;
}

/** Noise in a frequency band. It always uses the same seed, so that every build writes the same files. */
export function noise({ length, low = 20, high = 12000, to = high, ...shape }: Noise): Signal {
  const signal = new Float32Array(samples(length));
  let seed = 0x2545f491;
  let smooth = 0;
  let deep = 0;
  for (let i = 0; i < signal.length; i++) {
    seed ^= seed << 13;
    seed ^= seed >>> 17;
    seed ^= seed << 5;
    const edge = high * (to / high) ** (i / signal.length);
    smooth += pass(edge) * ((seed | 0) / 2 ** 31 - smooth);
    deep += pass(low) * (smooth - deep);
    signal[i] = smooth - deep;
  }
  return envelope(signal, shape);
}

/** Smoothing factor of a one-pole low-pass filter with this cutoff frequency. */
export const pass = (hertz: number): number => 1 - Math.exp((-2 * Math.PI * hertz) / RATE);

function envelope(
  signal: Signal,
  { volume = 1, attack = 0.004, decay = 5 }: Pick<Tone, 'volume' | 'attack' | 'decay'>,
) {
  const rise = samples(attack);
  const release = Math.min(samples(0.008), signal.length >> 1);
  for (let i = 0; i < signal.length; i++) {
    const fall = Math.exp((-decay * i) / signal.length);
    signal[i] *= volume * fall * Math.min(1, i / rise, (signal.length - i) / release);
  }
  return signal;
}

/** Mixes signals, each with its start time in seconds. */
export function mix(...parts: [start: number, signal: Signal][]): Signal {
  const length = Math.max(...parts.map(([start, signal]) => samples(start) + signal.length));
  const sum = new Float32Array(length);
  for (const [start, signal] of parts) add(sum, signal, samples(start));
  return sum;
}

/** Adds a signal to `target` from the sample `start` on. With `wrap`, what exceeds the end goes to the beginning. */
export function add(target: Signal, signal: Signal, start: number, volume = 1, wrap = false): void {
  for (let i = 0; i < signal.length; i++) {
    const at = start + i;
    if (at < target.length) target[at] += signal[i] * volume;
    else if (wrap) target[at % target.length] += signal[i] * volume;
  }
}

/** Adds a short echo, as in a small room. */
export function echo(signal: Signal, delay = 0.07, strength = 0.25): Signal {
  const out = new Float32Array(signal.length + samples(delay * 4));
  out.set(signal);
  const step = samples(delay);
  for (let i = step; i < out.length; i++) out[i] += out[i - step] * strength;
  return out;
}
