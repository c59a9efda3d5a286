import { echo, mix, noise, type Signal, tone, type Wave } from './signal';

/** Plays notes one after the other, `step` seconds apart. Each rings for `length` seconds. */
function run(notes: number[], step: number, length: number, wave: Wave = 'triangle', decay = 5): Signal {
  return mix(...notes.map((from, i): [number, Signal] => [i * step, bell(from, length, wave, decay)]));
}

const bell = (from: number, length: number, wave: Wave = 'triangle', decay = 5): Signal =>
  mix(
    [0, tone({ from, length, wave, decay })],
    [0, tone({ from: from * 3, length: length / 2, volume: 0.18, decay: 8 })],
  );

const thump = (from: number, length = 0.16, volume = 1): Signal =>
  tone({ from, to: from * 0.35, length, volume, decay: 4 });

const [c5, d5, e5, g5, a5, c6, e6, g6] = [523, 587, 659, 784, 880, 1047, 1319, 1568];

/** Short hit in the frequency range that phone speakers can play. */
const smack = (from: number, length = 0.09, volume = 1): Signal =>
  mix(
    [0, noise({ length, low: 700, high: 3000, volume, decay: 6 })],
    [0, tone({ from, to: from * 0.6, length, wave: 'triangle', volume: volume * 0.6, decay: 5 })],
  );

/** Sound effects by resource id. `volume` is the target loudness on a phone speaker. */
export const effects: Record<number, { volume: number; make: () => Signal }> = {
  // A button is pressed.
  50000: {
    volume: 0.2,
    make: () =>
      mix(
        [0, tone({ from: 620, to: 930, length: 0.07, wave: 'triangle', decay: 4 })],
        [0, noise({ length: 0.02, low: 1500, volume: 0.2 })],
      ),
  },
  // A level is won.
  50002: {
    volume: 0.26,
    make: () =>
      echo(
        mix(
          [0, run([c5, e5, g5, c6], 0.11, 0.5, 'triangle')],
          [0.5, mix([0, bell(c6, 0.9)], [0, bell(e6, 0.9)], [0, bell(g5, 0.9)])],
          [0.5, noise({ length: 0.7, low: 5000, volume: 0.12, decay: 4 })],
        ),
      ),
  },
  // A level is lost.
  50003: { volume: 0.24, make: () => run([g5, 698, 622, c5], 0.2, 0.5, 'triangle', 4) },
  // Shot of an arrow.
  50004: {
    volume: 0.17,
    make: () =>
      mix(
        [0, noise({ length: 0.16, low: 900, high: 6000, to: 1500, decay: 5 })],
        [0, tone({ from: 700, to: 240, length: 0.1, volume: 0.5 })],
      ),
  },
  // Shot of a gun.
  50005: {
    volume: 0.19,
    make: () =>
      mix(
        [0, noise({ length: 0.14, low: 500, high: 7000, to: 1200, decay: 8 })],
        [0, smack(1500)],
        [0, thump(190, 0.12, 0.4)],
      ),
  },
  // Magic shot.
  50006: {
    volume: 0.18,
    make: () =>
      echo(
        tone({ from: 1200, to: 380, length: 0.24, wave: 'triangle', wobble: [38, 0.05], decay: 4 }),
        0.05,
        0.3,
      ),
  },
  // Hit with a fist.
  50007: {
    volume: 0.2,
    make: () => mix([0, thump(210, 0.12, 0.4)], [0, smack(1200)]),
  },
  // Hit with a blade.
  50008: {
    volume: 0.18,
    make: () =>
      mix(
        [0, noise({ length: 0.1, low: 2200, high: 9000, to: 4000, decay: 5 })],
        [0.05, tone({ from: 2300, length: 0.16, volume: 0.25, decay: 7 })],
        [0.05, smack(1700, 0.08, 0.6)],
        [0.05, thump(170, 0.1, 0.3)],
      ),
  },
  // Hit with a hammer.
  50009: {
    volume: 0.24,
    make: () => mix([0, thump(130, 0.28, 0.5)], [0, smack(850, 0.16)]),
  },
  // A gate adds soldiers to the crowd.
  50010: { volume: 0.2, make: () => run([e5, a5, c6 * 1.12], 0.045, 0.2) },
  // A gate removes soldiers from the crowd.
  50013: {
    volume: 0.2,
    make: () =>
      mix(
        [0, tone({ from: 880, to: 360, length: 0.26, wave: 'square', decay: 3 })],
        [0, thump(150, 0.2, 0.4)],
      ),
  },
  // Two soldiers merge.
  50011: {
    volume: 0.24,
    make: () =>
      echo(
        mix(
          [0, tone({ from: 300, to: 900, length: 0.14, wave: 'triangle', decay: 1 })],
          [0.13, run([c6, e6, g6], 0.05, 0.4)],
        ),
        0.06,
        0.25,
      ),
  },
  // The player buys something.
  50012: {
    volume: 0.2,
    make: () => mix([0, bell(1975, 0.1, 'triangle', 4)], [0.07, bell(2637, 0.4, 'triangle', 5)]),
  },
  // A soldier dies.
  50014: {
    volume: 0.15,
    make: () =>
      mix(
        [0, tone({ from: 1040, to: 300, length: 0.2, wave: 'triangle', decay: 3 })],
        [0, noise({ length: 0.07, low: 400, high: 2500, volume: 0.5 })],
      ),
  },
  // The player picks up a soldier on the merge board.
  50016: {
    volume: 0.17,
    make: () => tone({ from: 640, to: 1280, length: 0.09, wave: 'triangle', decay: 3 }),
  },
  // Soft whoosh, not used by the game.
  50017: {
    volume: 0.16,
    make: () => noise({ length: 0.2, low: 700, high: 5000, to: 1200, attack: 0.05, decay: 3 }),
  },
  // A chest opens.
  50018: {
    volume: 0.23,
    make: () =>
      echo(
        mix(
          [0, noise({ length: 0.18, low: 200, high: 1400, decay: 3 })],
          [0.16, run([g5, c6, e6, g6], 0.06, 0.45)],
        ),
        0.08,
        0.25,
      ),
  },
  // A door opens.
  50019: {
    volume: 0.2,
    make: () =>
      mix(
        [
          0,
          tone({ from: 480, to: 680, length: 0.35, wave: 'saw', wobble: [23, 0.15], volume: 0.4, decay: 1 }),
        ],
        [0.34, smack(800, 0.14)],
        [0.34, thump(110, 0.2, 0.4)],
      ),
  },
  // Tower mode: the player drops the hero.
  50020: { volume: 0.2, make: () => mix([0, thump(240, 0.12, 0.4)], [0, smack(1000, 0.07)]) },
  // Tower mode: the player picks up the hero.
  50021: {
    volume: 0.17,
    make: () => tone({ from: 560, to: 1200, length: 0.11, wave: 'triangle', decay: 3 }),
  },
  // Tower mode: the hero gets stronger.
  50022: { volume: 0.22, make: () => run([c5, d5, e5, g5, a5, c6], 0.05, 0.25) },
  // Cry of pain.
  50023: {
    volume: 0.2,
    make: () =>
      mix(
        [0, tone({ from: 960, to: 520, length: 0.2, wave: 'saw', volume: 0.5, decay: 4 })],
        [0, thump(180, 0.12, 0.3)],
      ),
  },
  // Deep cry of pain.
  50024: {
    volume: 0.22,
    make: () =>
      mix(
        [0, tone({ from: 700, to: 330, length: 0.32, wave: 'saw', volume: 0.6, decay: 4 })],
        [0, smack(900, 0.12, 0.6)],
        [0, thump(120, 0.2, 0.4)],
      ),
  },
  // Fanfare, e.g. for a newly unlocked soldier.
  50025: {
    volume: 0.26,
    make: () =>
      echo(
        mix(
          [0, run([g5, c6, e6], 0.1, 0.3)],
          [0.32, mix([0, bell(g6, 0.9)], [0, bell(c6, 0.9)], [0, bell(e6, 0.9)])],
          [0.3, noise({ length: 0.8, low: 6000, volume: 0.12, decay: 3 })],
        ),
      ),
  },
};
