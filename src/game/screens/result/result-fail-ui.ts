import * as W from '../../../framework';
import { ScreenBinders } from '../screen-binders';
import { LevelResult } from './level-result';

const FAIL_SOUND = 50003;

/** Ends a lost level; the same one is built again. */
export class ResultFailUI extends ScreenBinders.ResultFail.ResultFailUI {
  static instance: ResultFailUI | null = null;

  total_gold = 100;
  double = 1;
  time1 = 300;
  private result: LevelResult | null = null;

  override onConstruct(): void {
    super.onConstruct();
    ResultFailUI.instance = this;
    W.Sound.playSound(FAIL_SOUND, 1);
    this.result = new LevelResult(this, false);
  }

  init(): void {
    this.result?.start();
    W.ICache.saveData();
  }

  override dispose(): void {
    if (this.disposed) return;
    this.result?.close();
    super.dispose();
    ResultFailUI.instance = null;
  }
}
