import { Phase } from '../../src/game/modes/phase';
import { HomePlayer, type HomeSight } from './home-player';
import { planTrack } from './track-plan';

/** Video soldiers that he takes in a level. */
const VIDEOS = 3;
const DOCKS = 15;
/** Nobody merges beyond it. */
const BEST = 14;
/** Milliseconds of a merge by hand. */
const MERGING = 450;

/** Plays the Home mode like somebody who knows the tracks and merges whatever he can. */
export class HomeChampion extends HomePlayer {
  async playLevel(): Promise<void> {
    if (!(await this.runTrack())) return;
    await this.wait(1500);
    await this.mergeAll();
    for (let i = 0; i < VIDEOS; i++) await this.addSoldier('btn_videoadd');
    for (const name of ['btn_add_jin', 'btn_add_yuan']) while (await this.addSoldier(name));
    await this.press('btn_start2');
    await this.until(({ phase }) => phase === Phase.Attack);
  }

  /** False when nobody has come to the board. */
  private async runTrack(): Promise<boolean> {
    const track = await this.page.evaluate(() => Game.MyS3D.g!.drame_Temp!.rid - 30000);
    const turns = planTrack(track);
    for (;;) {
      const { way } = await this.look();
      while (turns.length > 1 && turns[1][0] <= way) turns.shift();
      await this.run(turns);
      const { phase, screens } = await this.until(
        (sight) => sight.phase !== Phase.Running || sight.screens.length > 1,
      );
      if (!screens.includes('ui://UpGrade/Main')) return phase === Phase.Merge;
      // It takes a moment to come in.
      await this.wait(800);
      await this.press('btn_close');
      await this.until((sight) => sight.screens.length === 1);
    }
  }

  /** False when there was no room or no gold for him. */
  private async addSoldier(button: string): Promise<boolean> {
    const before = await this.look();
    if (Object.keys(before.board).length >= DOCKS) return false;
    await this.press(button);
    await this.wait(200);
    const { board } = await this.look();
    const isThere = Object.keys(board).length > Object.keys(before.board).length;
    if (isThere) await this.mergeAll();
    return isThere;
  }

  private async mergeAll(): Promise<void> {
    for (;;) {
      const sight = await this.look();
      if (sight.screens.length > 1) {
        await this.wait(800);
        await this.press('btn_agree');
        continue;
      }
      const pair = equalPair(sight);
      if (!pair) return;
      await this.drag(...pair);
      await this.wait(MERGING);
    }
  }
}

function equalPair({ board }: HomeSight): [from: number, to: number] | null {
  const seen = new Map<number, number>();
  for (const [dock, rid] of Object.entries(board)) {
    const other = seen.get(rid);
    if (other !== undefined) return [other, Number(dock)];
    if (rid % 1000 < BEST) seen.set(rid, Number(dock));
  }
  return null;
}
