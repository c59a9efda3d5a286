import type * as FGUI from '../../../fgui';
import { LevelResult, type ResultParts } from './level-result';

/** Turns the generated class of a layout into a result screen. */
export const resultScreen = <Base extends FGUI.BaseClass<ResultParts>>(base: Base, isWon: boolean) =>
  class ResultScreen extends base {
    static instance: ResultScreen | null = null;

    /** Reward if the player doesn't watch the video. */
    total_gold = 100;
    /** Factor by which the video multiplies the reward, at the arrow's current position. */
    double = 1;
    /** Milliseconds that the arrow takes from the middle of the dial to one of its ends. */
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
    /** Shows the reward. `init` calls this, too. */
    initData(): void {
      this.result?.initData();
    }
    /** Closes the screen and builds the next level, without paying. */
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
