import { Phase } from '../../src/game/modes/phase';
import { DOCKS, HomePlayer, type HomeSight, PLATE } from './home-player';
import { bestSide, readPieces } from './track-plan';

/** Number of soldiers that the player gets for videos in each level. */
const VIDEOS = 3;
/** Highest merge level; its soldiers can't be merged any more. */
const BEST = 14;
/** Milliseconds that a merge by hand takes. */
const MERGING = 450;

/** Plays the Home mode like an expert, who knows the tracks and merges all soldiers he can. */
export class HomeChampion extends HomePlayer {
  async playLevel(): Promise<void> {
    if (!(await this.runTrack())) return;
    await this.wait(1500);
    for (let i = 0; i < VIDEOS; i++) {
      await this.makeRoom();
      await this.addSoldier('btn_videoadd');
    }
    for (const name of ['btn_add_jin', 'btn_add_yuan']) while (await this.addSoldier(name));
    await this.press('btn_start2');
    await this.until(({ phase }) => phase === Phase.Attack);
  }

  /** Leads the crowd along the track. False if nobody reaches the merge board. */
  private async runTrack(): Promise<boolean> {
    for (const { marker, end } of await this.pieces()) {
      let sight = await this.look();
      while (sight.phase === Phase.Running && sight.way < end) {
        await this.run([[0, bestSide(marker, sight.crowd)]], end);
        sight = await this.refuseOffer();
      }
    }
    const { phase } = await this.until((sight) => sight.phase !== Phase.Running);
    return phase === Phase.Merge;
  }

  /** Reads the objects on the current track. */
  async pieces(): Promise<ReturnType<typeof readPieces>> {
    return readPieces(await this.page.evaluate(() => Game.MyS3D.g!.drame_Temp!.rid));
  }

  /** Removes the weakest soldiers until a dock is free, unless all have the highest merge level. */
  private async makeRoom(): Promise<void> {
    for (;;) {
      await this.mergeAll();
      const { board } = await this.look();
      const dock = weakest(board);
      if (Object.keys(board).length < DOCKS || levelOf(board[dock]) === BEST) return;
      await this.drag(dock, PLATE);
      await this.wait(MERGING);
    }
  }

  /** Gets a soldier by pressing this button. False if there was no room or not enough gold. */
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

const levelOf = (rid: number) => rid % 1000;

const weakest = (board: HomeSight['board']): number =>
  Object.keys(board)
    .map(Number)
    .reduce((a, b) => (levelOf(board[b]) < levelOf(board[a]) ? b : a));

function equalPair({ board }: HomeSight): [from: number, to: number] | null {
  const seen = new Map<number, number>();
  for (const [dock, rid] of Object.entries(board)) {
    const other = seen.get(rid);
    if (other !== undefined) return [other, Number(dock)];
    if (levelOf(rid) < BEST) seen.set(rid, Number(dock));
  }
  return null;
}
