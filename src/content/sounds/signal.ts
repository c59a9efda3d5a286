/** Samples a second of everything that is made here. */
export const RATE = 32000;

/** One channel of samples, -1 to 1. */
export type Signal = Float32Array;

export type Wave = 'sine' | 'triangle' | 'square' | 'saw';

interface Tone {
  /** Hertz at the start; `to` is reached at the end, evenly for the ear. */
  from: number;
  to?: number;
  /** Seconds. */
  length: number;
  wave?: Wave;
  volume?: number;
  /** Seconds until full volume. */
  attack?: number;
  /** Higher dies away faster; 0 holds until the last moment. */
  decay?: number;
  /** Vibrato: hertz and depth in parts of the pitch. */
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
  /** Band in hertz at the start; `to` moves its upper end. */
  low?: number;
  high?: number;
  to?: number;
  volume?: number;
  attack?: number;
  decay?: number;
}

/** The same noise every time: a rebuild gives the same files. */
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

/** Share of the way that a one-pole low pass goes in one sample. */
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

/** Lays signals over each other, each from its own second on. */
export function mix(...parts: [start: number, signal: Signal][]): Signal {
  const length = Math.max(...parts.map(([start, signal]) => samples(start) + signal.length));
  const sum = new Float32Array(length);
  for (const [start, signal] of parts) add(sum, signal, samples(start));
  return sum;
}

/** Adds a signal into a longer one; what runs over its end comes in again at its start when `wrap` is set. */
export function add(target: Signal, signal: Signal, start: number, volume = 1, wrap = false): void {
  for (let i = 0; i < signal.length; i++) {
    const at = start + i;
    if (at < target.length) target[at] += signal[i] * volume;
    else if (wrap) target[at % target.length] += signal[i] * volume;
  }
}

/** A short room behind the sound. */
export function echo(signal: Signal, delay = 0.07, strength = 0.25): Signal {
  const out = new Float32Array(signal.length + samples(delay * 4));
  out.set(signal);
  const step = samples(delay);
  for (let i = step; i < out.length; i++) out[i] += out[i - step] * strength;
  return out;
}
