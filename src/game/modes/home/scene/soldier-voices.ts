import { MyDramaTemp } from '../../../data/my-drama-temp';

/** Voice sounds of the super soldiers, who aren't in the soldier table, by the resource id of their model. */
const SUPER_VOICES: Record<number, number | undefined> = { 1015: 50039, 2015: 50053 };
const ANY_VOICE = 50026;

export const voiceOf = (rid: number): number =>
  SUPER_VOICES[rid] ?? MyDramaTemp.getRoleTemp(rid)?.muc_id ?? ANY_VOICE;
