import type * as FGUI from '../../../fgui';
import { LevelResult, type ResultParts } from './level-result';

/** Makes a layout the end of a level. */
export const resultScreen = <Base extends FGUI.BaseClass<ResultParts>>(base: Base, isWon: boolean) =>
  class ResultScreen extends base {
    static instance: ResultScreen | null = null;

    /** Reward without the video. */
    total_gold = 100;
    /** Factor that the video pays at this moment. */
    double = 1;
    /** Milliseconds of a quarter of the arrow's swing. */
    time1 = 300;
    private result: LevelResult | null = null;

    override onConstruct(): void {
      super.onConstruct();
      ResultScreen.instance = this;
      this.result = new LevelResult(this, isWon);
    }

    init(): void {
      this.result?.start();
    }
    /** Shows the reward, a part of `init`. */
    initData(): void {
      this.result?.initData();
    }
    /** Leaves for the next level, without paying. */
    goHome(): void {
      this.result?.goHome();
    }

    override dispose(): void {
      if (this.disposed) return;
      this.result?.close();
      super.dispose();
      ResultScreen.instance = null;
    }
  };
