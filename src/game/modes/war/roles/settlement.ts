/** What becomes of the hero when he meets somebody or something: his number, and whether he lives. */
interface Settlement {
  hp: number;
  lives: boolean;
}

/** An opponent up to his own number falls, and the number becomes his. */
export const fight = (hero: number, opponent: number): Settlement =>
  opponent <= hero ? { hp: hero + opponent, lives: true } : { hp: hero, lives: false };

/** A trap's number is below 0 and is taken from his in any case. He needs more than that. */
export const cross = (hero: number, trap: number): Settlement => ({
  hp: Math.max(0, hero + trap),
  lives: hero > Math.abs(trap),
});
