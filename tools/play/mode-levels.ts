import type { ModeName } from '../../src/game/modes/modes';

/** The button that begins a level of each mode, and the saved number of that level. */
export const MODE_LEVELS: Record<ModeName, { start: string; key: string }> = {
  home: { start: 'btn_start', key: 'grade' },
  war: { start: 'btn_game1', key: 'war_grade' },
  tower: { start: 'btn_tower', key: 'tower_grade' },
};
