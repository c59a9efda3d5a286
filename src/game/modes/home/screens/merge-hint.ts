import { clock, eases, Tween, Vec3, type Xy } from '../../../../engine';
import * as W from '../../../../framework';
import type { UIObject } from '../../../../ui';
import { FAR, NEAR } from '../../../data/soldier-types';
import type { ScreenBinders } from '../../../screens/screen-binders';
import { Global } from '../../../settings/global';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import type { CellScript } from '../board/cell-script';
import { equalPair } from '../board/merge-pairs';
import { Synthetic } from '../board/synthetic';
import { canBuySoldier } from '../scene/soldier-sale';

/** Steps of the first level's tutorial. */
const BUYING = 1;
const MERGING = 2;
/**
 * Offset of the tutorial's merge hint from the middle between two docks, in stage units: it puts the ends of the hand's
 * movement on the docks.
 */
const LESSON = { x: -117, y: -30 };
/** Offset of an arrow from the dock at which it points, in stage units. */
const OFFSET = { x: -5, y: -105 };
/** Distance that an arrow swings down, in stage units, and milliseconds that it takes. */
const SWING = 20;
const SWING_TIME = 750;

const place = new Vec3();
const other = new Vec3();

/** Shows two soldiers who can merge: with a hint in the tutorial, later with arrows while the player is idle. */
export class MergeHint {
  /** The two soldiers at whom the tutorial points. */
  private pair: [CellScript, CellScript] | null = null;

  constructor(private readonly screen: ScreenBinders.Home.HomeUI) {}

  start(): void {
    if (GameData.tip_merge === 0) clock.everyFrame(this, this.onUpData);
  }

  dispose(): void {
    clock.clearAll(this);
  }

  onUpData(): void {
    const { tip_merge, game_merge, isFinish } = GameData;
    if (tip_merge !== 0 || !game_merge || !isFinish || MyS3D.g?.finish_sc?.isBattle || Global.isVideo) return;
    const { hint_tag } = this.screen;
    if (hint_tag.index === BUYING && !canBuySoldier('near')) hint_tag.index = MERGING;
    // Not updated during a drag: the hint stays and shows where to drop the soldier.
    if (hint_tag.index === MERGING && !Synthetic.isHolding) this.teach();
    // No arrows while the tutorial is still running.
    if (hint_tag.index !== 0) return;
    const now = W.Time.getNow();
    if (GameData.tip_merge_time1 === 0) GameData.tip_merge_time1 = now;
    GameData.tip_merge_time2 = now;
    if ((now - GameData.tip_merge_time1) / 1000 >= GameData.tip_merge_time_space)
      GameData.is_tip_merge = true;
    if (!GameData.is_tip_merge || GameData.is_tip_merge_ing) return;
    const pair = findPair();
    if (pair) this.show(...pair);
  }

  /**
   * Shows the tutorial's hint as soon as two soldiers can merge, and moves it with the camera, which may still be on
   * its way to the board.
   */
  private teach(): void {
    const camera = MyS3D.main?.camera;
    if (!GameData.is_tip_merge_ing) this.pair = findPair();
    this.screen.hint3.visible = this.pair !== null;
    if (!this.pair || !camera) return;
    GameData.is_tip_merge_ing = true;
    const [first, second] = this.pair;
    W.TR3.WorldToScreen2(camera, first.dock.pos, place);
    W.TR3.WorldToScreen2(camera, second.dock.pos, other);
    this.screen.hint3.setXY((place.x + other.x) / 2 + LESSON.x, (place.y + other.y) / 2 + LESSON.y);
  }

  private show(first: CellScript, second: CellScript): void {
    GameData.is_arrow_loop_tween = true;
    GameData.is_tip_merge_ing = true;
    this.screen.arrow_tip.visible = true;
    this.hang(this.screen.img_arrow1, first);
    this.hang(this.screen.img_arrow2, second);
  }

  private hang(arrow: UIObject, { dock }: CellScript): void {
    if (!MyS3D.main) return;
    W.TR3.WorldToScreen2(MyS3D.main.camera, dock.pos, place);
    Tween.clearAll(arrow);
    arrow.setXY(place.x + OFFSET.x, place.y + OFFSET.y);
    this.arrowLoopTween(arrow, place);
  }

  /** Swings an arrow down and up above a point of the screen, as long as the hint is shown. */
  arrowLoopTween(arrow: UIObject, { y }: Xy): void {
    this.swing(arrow, y + OFFSET.y);
  }

  private swing(arrow: UIObject, top: number): void {
    const move = (y: number, next: () => void) => {
      if (!GameData.is_tip_merge || !GameData.is_arrow_loop_tween || Global.isVideo) return;
      Tween.to(arrow, { y }, SWING_TIME, eases.quadOut, next);
    };
    move(top + SWING, () => move(top, () => this.swing(arrow, top)));
  }
}

function findPair(): [CellScript, CellScript] | null {
  const pairOf = (wanted: number) =>
    equalPair(
      Synthetic.cells.filter(({ type }) => type === wanted),
      (cell) => cell.atHome,
    );
  return pairOf(FAR) ?? pairOf(NEAR);
}
