import * as W from '../../framework';

const FIRST = 50026;
const LAST = 50053;

/** Plays a soldier's voice and stops any other one; 0 does nothing. */
export function playRoleSound(id: number): void {
  if (!id) return;
  stopRoleSound();
  W.Sound.playSound(id, 1);
}

export function stopRoleSound(): void {
  for (let id = FIRST; id <= LAST; id++) W.Sound.stopSound(id);
}
