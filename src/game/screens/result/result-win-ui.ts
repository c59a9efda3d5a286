import * as W from '../../../framework';
import { ScreenBinders } from '../screen-binders';
import { LevelResult } from './level-result';

/** Ends a won level and opens the next one. */
export class ResultWinUI extends ScreenBinders.ResultWin.ResultWinUI {
  static instance: ResultWinUI | null = null;

  total_gold = 100;
  double = 1;
  time1 = 300;
  private result: LevelResult | null = null;

  override onConstruct(): void {
    super.onConstruct();
    ResultWinUI.instance = this;
    this.result = new LevelResult(this, true);
  }

  init(): void {
    this.result?.start();
    this.result?.mode?.addGrade();
    W.ICache.saveData();
  }

  override dispose(): void {
    if (this.disposed) return;
    this.result?.close();
    super.dispose();
    ResultWinUI.instance = null;
  }
}
