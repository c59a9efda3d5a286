export type Seen = 'door' | 'room' | 'enemy' | 'chest' | 'prop';

/** What the hero's ray has hit, by a word in the name of the collider's node. The first match counts. */
const KINDS: readonly (readonly [word: string, kind: Seen])[] = [
  ['maindoor', 'door'],
  ['player_', 'room'],
  ['enemy', 'enemy'],
  ['chest_', 'chest'],
  ['prop', 'prop'],
];

/** What the hero's ray has hit, by the name of the collider's node; null if the hero ignores it. */
export const seenAs = (name: string): Seen | null => KINDS.find(([word]) => name.includes(word))?.[1] ?? null;

/** Direction of a swipe, from its angle in radians: 0 ahead, 1 back, 2 left, 3 right. Ahead has the widest range. */
export function directionOf(angle: number): number {
  if (angle <= 0.75 || angle >= 5.25) return 0;
  if (angle < 2.25) return 2;
  return angle <= 3.75 ? 1 : 3;
}
