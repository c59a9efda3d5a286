import type { Mood } from '../look/face';
import type { SecondGrip } from '../motion/rig';
import type { Stance } from '../motion/stances';
import type { Figure } from '../parts/figure';

/**
 * Colours of a material by purpose, such as "skin" or "cape". The first colour also fills the unused part of the
 * texture; "hair" also colours the eyebrows.
 */
export type Colors = Record<string, string>;

/** Appearance of a soldier, from which the content build creates his mesh, clips and textures. */
export interface Design {
  /** Scale of the figure. At 1, the top of its bare head is 1.6 units above the ground. */
  size: number;
  stance: Stance;
  mood: Mood;
  /** One set of colours for each material of the model. */
  colors: Colors[];
  build(figure: Figure): void;
  /** Builds the weapon if it is a separate mesh. Such a weapon has the second set of `colors`. */
  weapon?(figure: Figure): void;
}

/** Position of the right hand on two-handed weapons, relative to the left hand. */
export const SECOND_GRIPS: Partial<Record<Stance, SecondGrip>> = {
  hammer: [0, -0.2, 0],
  gun: [0, 0.03, 0.26],
};

/** Replaces colours by pale, nearly grey ones of similar brightness, which the golden material then tints. */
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
