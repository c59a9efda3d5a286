import { MUSIC_GRID, MUSIC_MARGIN } from '../../engine';
import { add, noise, pass, type Signal, samples, tone } from './signal';

/** Seconds per beat. Equals `MUSIC_GRID`, because the length of every loop must be a multiple of it. */
const beat = MUSIC_GRID;
const eighth = beat / 2;
const semitones: Record<string, number> = { C: 0, D: 2, E: 4, F: 5, G: 7, A: 9, B: 11 };

interface Piece {
  /** One chord per bar, as notes from the root up. */
  chords: string[];
  /** One string per bar, with eight steps: a note, "-" to hold the previous note, or "." for silence. */
  tune: string[];
  drums: boolean;
}

const C = 'C3 E3 G3';
const Am = 'A2 C3 E3';
const F = 'F2 A2 C3';
const G = 'G2 B2 D3';
const Em = 'E2 G2 B2';

export const pieces: Record<number, Piece> = {
  // Loading screen: a calm version of the song below, without drums.
  50001: {
    chords: [C, Am, F, G, C, Em, F, G],
    tune: [
      'E5 . . G5 . . C6 .',
      'B5 . . A5 . . E5 .',
      'A5 . . C6 . . A5 .',
      'G5 . . D5 . . . .',
      'E5 . . G5 . . C6 .',
      'D6 . . B5 . . G5 .',
      'A5 . . F5 . . C5 .',
      'D5 . . G5 . . . .',
    ],
    drums: false,
  },
  50015: {
    chords: [C, Am, F, G, C, Em, F, G, Am, F, C, G, F, G, C, G],
    tune: [
      'E5 - G5 - A5 G5 E5 .',
      'C5 - E5 - D5 C5 A4 .',
      'F5 - A5 - G5 F5 D5 .',
      'D5 E5 F5 - E5 D5 B4 .',
      'E5 - G5 - C6 - G5 .',
      'B5 - G5 - E5 - G5 .',
      'A5 G5 F5 - A5 G5 F5 .',
      'G5 - - . G5 A5 B5 .',
      'C6 - B5 - A5 - E5 .',
      'A5 - G5 - F5 - C5 .',
      'G5 - E5 - G5 C6 G5 .',
      'B5 - A5 - G5 - D5 .',
      'A5 - C6 - A5 G5 F5 .',
      'G5 - B5 - D6 - B5 .',
      'C6 - G5 - E5 - G5 .',
      'D6 - B5 . G5 . G5 .',
    ],
    drums: true,
  },
};

/** Renders a music loop that continues for a moment at both ends, because MP3 encoders add silence there. */
export function playPiece({ chords, tune, drums }: Piece): Signal {
  const loop = new Float32Array(samples(chords.length * 4 * beat));
  chords.forEach((chord, bar) => {
    const start = bar * 4 * beat;
    accompany(loop, chord.split(' ').map(pitch), start, drums);
    sing(loop, tune[bar].split(' '), start);
    if (drums) march(loop, start);
  });
  const margin = samples(MUSIC_MARGIN);
  const whole = new Float32Array(loop.length + 2 * margin);
  whole.set(loop.subarray(loop.length - margin));
  whole.set(loop, margin);
  whole.set(loop.subarray(0, margin), margin + loop.length);
  return whole;
}

function play(loop: Signal, sound: Signal, seconds: number, volume: number): void {
  add(loop, sound, samples(seconds), volume, true);
}

function sing(loop: Signal, steps: string[], start: number): void {
  steps.forEach((step, i) => {
    if (step === '-' || step === '.') return;
    let held = 1;
    while (steps[i + held] === '-') held++;
    const from = pitch(step);
    play(loop, mallet(from, 0.35 + held * eighth), start + i * eighth, 0.34);
    // A soft bell one octave above the note, which starts slightly later.
    play(loop, tone({ from: from * 2, length: 0.3, decay: 7 }), start + i * eighth + 0.012, 0.07);
  });
}

function accompany(loop: Signal, notes: number[], start: number, moving: boolean): void {
  const order = moving ? [1, 2, 1, 2] : [0, 1, 2, 1];
  order.forEach((note, i) => {
    play(loop, mallet(notes[note] * 2, 0.4), start + i * beat + (moving ? eighth : 0), 0.16);
  });
  for (const [at, note] of [
    [0, 0],
    [2, moving ? 2 : 0],
  ])
    play(
      loop,
      tone({
        from: notes[note] / (notes[note] > 140 ? 2 : 1),
        length: beat * 1.5,
        wave: 'triangle',
        decay: 3,
      }),
      start + at * beat,
      0.34,
    );
}

const kick = tone({ from: 150, to: 45, length: 0.16, decay: 4 });
const snare = noise({ length: 0.12, low: 900, high: 7000, decay: 6 });
const shaker = noise({ length: 0.05, low: 5000, high: 14000, decay: 5 });

function march(loop: Signal, start: number): void {
  for (let i = 0; i < 4; i++) {
    play(loop, i % 2 === 0 ? kick : snare, start + i * beat, i % 2 === 0 ? 0.5 : 0.28);
    play(loop, shaker, start + i * beat + eighth, 0.22);
  }
  play(loop, kick, start + 2.5 * beat, 0.3);
}

/** Sound of a wooden bar that is struck softly. */
function mallet(from: number, length: number): Signal {
  const sound = tone({ from, length, decay: 5 });
  add(sound, tone({ from: from * 3.9, length: 0.09, volume: 0.25, decay: 6 }), 0);
  let smooth = 0;
  return sound.map((sample) => {
    smooth += pass(5000) * (sample - smooth);
    return smooth;
  });
}

const pitch = (name: string): number => 440 * 2 ** ((semitones[name[0]] - 9) / 12 + Number(name[1]) - 4);
