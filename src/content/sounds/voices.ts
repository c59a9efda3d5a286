import { mix, noise, pass, RATE, type Signal, samples } from './signal';

/** Formants of the vowels, i.e. the resonance frequencies of the mouth, in hertz. */
const vowels = {
  a: [800, 1250, 2700],
  e: [480, 1900, 2600],
  i: [400, 2250, 3000],
  o: [480, 850, 2600],
  u: [400, 800, 2500],
} as const;
type Vowel = keyof typeof vowels;

interface Shout {
  /** Pitch in hertz at the start and at the end. */
  pitch: [number, number];
  /** Vowels in the order in which they are spoken. */
  says: Vowel[];
  seconds: number;
  /** Roughness of the voice, 0 to 1. */
  growl?: number;
}

/** Shouts in the order of the soldier table: high and short for weak soldiers, low and long for strong ones. */
const shouts: Shout[] = [
  { pitch: [260, 330], says: ['i', 'a'], seconds: 0.26 },
  { pitch: [230, 300], says: ['u', 'a'], seconds: 0.28 },
  { pitch: [300, 250], says: ['e', 'i'], seconds: 0.24 },
  { pitch: [210, 270], says: ['a'], seconds: 0.28 },
  { pitch: [190, 250], says: ['o', 'a'], seconds: 0.32 },
  { pitch: [240, 200], says: ['a', 'e'], seconds: 0.3 },
  { pitch: [170, 220], says: ['u', 'o'], seconds: 0.32 },
  { pitch: [200, 260], says: ['i', 'e', 'a'], seconds: 0.34 },
  { pitch: [160, 205], says: ['o'], seconds: 0.34, growl: 0.2 },
  { pitch: [180, 140], says: ['a', 'o'], seconds: 0.36, growl: 0.2 },
  { pitch: [150, 195], says: ['u', 'a'], seconds: 0.38, growl: 0.3 },
  { pitch: [140, 180], says: ['e', 'a'], seconds: 0.38, growl: 0.3 },
  { pitch: [125, 165], says: ['o', 'a'], seconds: 0.42, growl: 0.4 },
  { pitch: [90, 120], says: ['o', 'a', 'o'], seconds: 0.7, growl: 0.9 },
  { pitch: [320, 400], says: ['i', 'a'], seconds: 0.24 },
  { pitch: [350, 300], says: ['e'], seconds: 0.22 },
  { pitch: [290, 380], says: ['u', 'i'], seconds: 0.26 },
  { pitch: [270, 340], says: ['a', 'i'], seconds: 0.28 },
  { pitch: [250, 310], says: ['o', 'e'], seconds: 0.28 },
  { pitch: [310, 240], says: ['i', 'o'], seconds: 0.3 },
  { pitch: [220, 290], says: ['a', 'e'], seconds: 0.3 },
  { pitch: [235, 190], says: ['e', 'o'], seconds: 0.3 },
  { pitch: [200, 255], says: ['u', 'a'], seconds: 0.34, growl: 0.1 },
  { pitch: [185, 235], says: ['a', 'o'], seconds: 0.34, growl: 0.2 },
  { pitch: [210, 160], says: ['o', 'u'], seconds: 0.36, growl: 0.2 },
  { pitch: [165, 215], says: ['e', 'a'], seconds: 0.38, growl: 0.3 },
  { pitch: [150, 190], says: ['i', 'a'], seconds: 0.4, growl: 0.3 },
  { pitch: [80, 112], says: ['u', 'o', 'a'], seconds: 0.75, growl: 1 },
];

const firstId = 50026;

export const voices: Record<number, () => Signal> = Object.fromEntries(
  shouts.map((shout, i) => [
    firstId + i,
    () => mix([0, noise({ length: 0.05, low: 700, high: 4500, volume: 0.15 })], [0.025, sing(shout)]),
  ]),
);

/**
 * Cutoff frequency of the shouts' high-pass filter, in hertz. Phone speakers hardly play lower frequencies, and a
 * constant offset would cause thumps.
 */
const DEEP = 900;

/** Synthesises a shout: a sawtooth wave through three resonances that change with the vowels. */
function sing({ pitch, says, seconds, growl = 0 }: Shout): Signal {
  const signal = new Float32Array(samples(seconds));
  const state = [0, 0, 0, 0, 0, 0];
  let turn = 0;
  let deep = 0;
  for (let i = 0; i < signal.length; i++) {
    const part = i / signal.length;
    const rough = 1 + growl * 0.12 * Math.sin((i / RATE) * 2 * Math.PI * 31);
    // The pitch rises quickly, then stays, as in a shout.
    const height = pitch[0] * (pitch[1] / pitch[0]) ** Math.min(1, part * 2.5);
    turn = (turn + (height * rough) / RATE) % 1;
    const throat = (1 - 2 * turn) * (turn < 0.6 ? 1 : 0.3);
    const sound = mouth(throat, formantsAt(says, part), state);
    deep += pass(DEEP) * (sound - deep);
    signal[i] = (sound - deep) * loud(part);
  }
  return signal;
}

function formantsAt(says: Vowel[], part: number): number[] {
  const place = part * (says.length - 1);
  const index = Math.min(says.length - 1, Math.floor(place));
  const next = vowels[says[Math.min(says.length - 1, index + 1)]];
  return vowels[says[index]].map((hertz, i) => hertz + (next[i] - hertz) * (place - index));
}

const strengths = [0.8, 0.9, 0.5];

/** Filters one sample through parallel two-pole resonators, one per formant. `state` has two values for each. */
function mouth(input: number, formants: number[], state: number[]): number {
  let sum = 0;
  formants.forEach((hertz, i) => {
    const r = Math.exp((-Math.PI * (70 + hertz * 0.06)) / RATE);
    const out =
      input * (1 - r) +
      2 * r * Math.cos((2 * Math.PI * hertz) / RATE) * state[i * 2] -
      r * r * state[i * 2 + 1];
    state[i * 2 + 1] = state[i * 2];
    state[i * 2] = out;
    sum += out * strengths[i];
  });
  return sum;
}

const loud = (part: number): number => Math.min(1, part * 12) * Math.min(1, (1 - part) * 2.2) ** 1.3;
