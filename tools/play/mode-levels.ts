import type { ModeName } from '../../src/game/modes/modes';

/** Start button of each mode, and the key under which its level number is saved. */
export const MODE_LEVELS: Record<ModeName, { start: string; key: string }> = {
  home: { start: 'btn_start', key: 'grade' },
  war: { start: 'btn_game1', key: 'war_grade' },
  tower: { start: 'btn_tower', key: 'tower_grade' },
};
