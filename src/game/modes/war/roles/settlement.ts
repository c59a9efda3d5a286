/** Outcome when the hero meets an opponent or a trap: his new number, and whether he survives. */
interface Settlement {
  hp: number;
  lives: boolean;
}

/** Outcome of a fight. The hero beats an opponent whose number isn't higher than his own, and gains that number. */
export const fight = (hero: number, opponent: number): Settlement =>
  opponent <= hero ? { hp: hero + opponent, lives: true } : { hp: hero, lives: false };

/**
 * Outcome of running into a trap, whose number is negative: the hero loses that amount, and survives if any is left.
 */
export const cross = (hero: number, trap: number): Settlement => ({
  hp: Math.max(0, hero + trap),
  lives: hero > Math.abs(trap),
});
