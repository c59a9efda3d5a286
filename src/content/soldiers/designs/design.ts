import type { Mood } from '../look/face';
import type { SecondGrip } from '../motion/rig';
import type { Stance } from '../motion/stances';
import type { Figure } from '../parts/figure';

/** Colours by what they are for. Those of the body start with "skin"; "hair" colours the brows. */
export type Colors = Record<string, string>;

/** What makes a soldier look like itself. */
export interface Design {
  /** 1 is 1.7 units high, without crest or horns. */
  size: number;
  stance: Stance;
  mood: Mood;
  /** One set for each material of the model. */
  colors: Colors[];
  build(figure: Figure): void;
  /** A weapon that is a mesh of its own; it wears the colours of the model's second material. */
  weapon?(figure: Figure): void;
}

/** Where the right hand goes on weapons that need both. */
export const SECOND_GRIPS: Partial<Record<Stance, SecondGrip>> = {
  hammer: [0, -0.2, 0],
  gun: [0, 0.03, 0.26],
};

/** Gold all over: the colours become steps of light, which the golden material tints. */
export function gilded(colors: Colors): Colors {
  return Object.fromEntries(
    Object.entries(colors).map(([name, hex]) => {
      const value = Number.parseInt(hex.slice(1), 16);
      const light = (((value >> 16) & 255) * 0.35 + ((value >> 8) & 255) * 0.5 + (value & 255) * 0.15) / 255;
      const step = 118 + 94 * Math.min(1, light * 1.15);
      const parts = [step, step * (0.8 + light * 0.17), step * (0.55 + light * 0.35)];
      return [name, `#${parts.map((part) => Math.round(part).toString(16).padStart(2, '0')).join('')}`];
    }),
  );
}
