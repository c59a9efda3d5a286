import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { type ComponentClass, Controller, UIButton, UIComponent, UILoader, UIText } from '../../ui';
import { showToast } from '../flows/messages';
import { showVideoAd } from '../flows/rewarded-video';
import { layerState } from '../settings/layer-state';
import { onGameClass, openLayerScreen, requirePart, showEntry } from './layer-screen';

type TaskRow = W.TaskRow;
type Prize = 'item' | 'gold' | 'diamond';

interface Hooks {
  /** Called after a gift. `prize` is an item or the name of a currency, `row` the day's row in the check-in table. */
  onChest?: ((screen: UIComponent, prize: W.ItemRow | string, row: TaskRow, amount: number) => void) | null;
  onClose?: ((screen: UIComponent) => void) | null;
  /** Called with 1 before the video for a larger gift, and with 2 after it. */
  onBtnAd?: ((step: 1 | 2) => void) | null;
}

interface CheckInScreen extends UIComponent {
  start(hooks: Hooks): void;
}

const DAYS = [0, 1, 2, 3, 4, 5, 6] as const;
const CLAIMABLE = 1;
const OWNED = 2;
const DONE = '今日已签到，请明日再来~';

const isClaimable = (row: TaskRow) => W.CheckinTask.getState(row.prt) === CLAIMABLE;

/** Gives the player a day's gift, with gold in place of an item that he already owns. Returns the item or currency. */
function pay({ pt, eid }: TaskRow, amount: number): W.ItemRow | string {
  const { GetToast, PtToast } = CheckIn;
  if (pt === 'item') {
    const item = W.ItemBox.getItemByID(eid);
    const isNew = W.ItemBox.getItemState(eid).state !== OWNED;
    if (isNew) W.ItemBox.incItem(item);
    else W.ICache.addGold(amount);
    showToast(isNew ? GetToast[item.sid] : PtToast.item + amount);
    return isNew ? item : 'gold';
  }
  if (pt === 'gold') W.ICache.addGold(amount);
  else W.ICache.addDiamond(amount);
  showToast(PtToast[pt as Prize] + amount);
  return pt;
}

/** Screen with a gift for each of seven days, laid out by one of the game's UI packages. */
const makeCheckIn = (Base: ComponentClass): (new () => CheckInScreen) =>
  class extends onGameClass(Base) {
    btn_close: UIButton = null!;
    btn_get: UIButton = null!;
    btn_mul: UIButton = null!;
    state: Controller | null = null;
    item0: UIComponent = null!;
    item1: UIComponent = null!;
    item2: UIComponent = null!;
    item3: UIComponent = null!;
    item4: UIComponent = null!;
    item5: UIComponent = null!;
    item6: UIComponent = null!;
    private hooks: Hooks = {};

    override onConstruct(): void {
      super.onConstruct();
      requirePart(this.btn_close, UIButton, '没btn_close点按钮或btn_close组件不是按钮');
      requirePart(this.btn_get, UIButton, '没btn_get点按钮或btn_get组件不是按钮');
      requirePart(this.btn_mul, UIButton, '没有btn_mul按钮或btn_mul组件不是按钮');
      for (const day of DAYS) requireDay(this[`item${day}`], `item${day}`);
      FGUI.onClick(this.btn_close, this, () => this.dispose());
      FGUI.onClick(this.btn_get, this, () => this.claim(1));
      FGUI.onClick(this.btn_mul, this, this.claimMore);
      this.refresh();
    }

    start(hooks: Hooks): void {
      this.hooks = hooks;
    }

    override onClosing(): void {
      this.hooks.onClose?.(this);
    }

    private refresh(): void {
      W.CheckinTask.refresh();
      const rows = W.CheckinTask.getList();
      for (const day of DAYS) if (rows[day]) this.showDay(this[`item${day}`], day, rows[day]);
      const next = rows.find(isClaimable);
      if (this.state) this.state.index = next ? (next.pt === 'item' ? 2 : 0) : 1;
    }

    private showDay(item: UIComponent, day: number, row: TaskRow): void {
      const child = (name: string) => item.getChild(name)!;
      showEntry(child('dayName'), CheckIn.DayName[day]);
      child('dayGoods').icon = CheckIn.DayGoods[day];
      showEntry(child('dayPrize'), CheckIn.DayPrize[day]);
      item.getController('state')!.index = Math.max(0, W.CheckinTask.getState(row.prt));
      item.offAll('click');
      FGUI.onClick(item, this, () => {
        if (isClaimable(row)) this.claim(1);
        else showToast(DONE);
      });
    }

    /** Claims a larger gift after a video. Plays no video if nothing is left to claim. */
    private claimMore(): void {
      if (!W.CheckinTask.getList().some(isClaimable)) {
        showToast(DONE);
        return;
      }
      this.hooks.onBtnAd?.(1);
      showVideoAd(() => {
        this.hooks.onBtnAd?.(2);
        this.claim(CheckIn.Mul);
      });
    }

    private claim(multiplier: number): void {
      const row = W.CheckinTask.getList().find(isClaimable);
      if (!row || !W.CheckinTask.completeTask(row.prt)) return;
      const amount = row.pq * multiplier;
      const prize = pay(row, amount);
      W.ICache.saveData();
      if (!this.closing) this.refresh();
      this.hooks.onChest?.(this, prize, row, amount);
      this.dispose();
    }
  };

function requireDay(item: UIComponent, name: string): void {
  requirePart(item, UIComponent, `没有${name}按钮或${name}不是组件`);
  const words = [UILoader, UIText];
  requirePart(item.getChild('dayName'), words, 'dayName组件必须是图片装载器或文本');
  requirePart(item.getChild('dayGoods'), UILoader, 'dayGoods组件必须是图片装载器');
  requirePart(item.getChild('dayPrize'), words, 'dayPrize组件必须是图片装载器或文本');
  requirePart(item.getController('state'), Controller, 'state组件必须是状态控制器');
}

const picture = (name: string) => `ui://CheckIn/${name}`;

/** Settings of the check-in screen. Lists have one entry per day. */
export const CheckIn = {
  CheckInPath: 'res/atlas/fgui/CheckIn/Main',
  /** Factor by which a video multiplies the gift. */
  Mul: 2,
  DayName: ['1', '2', '3', '4', '5', '6', 'qiand_ (13)'].map(picture),
  DayGoods: [
    picture('qiand_ (22)'),
    '',
    picture('qiand_ (21)'),
    picture('qiand_ (23)'),
    picture('qiand_ (25)'),
    picture('qiand_ (26)'),
    '',
  ],
  DayPrize: ['x100', 'x1', 'x150', 'x200', 'x300', 'x400', 'qiand_ (11)'].map(picture),
  /** Messages after the player has received a new item, by the item's group (`sid`). */
  GetToast: { 1: '恭喜获得武器', 2: '恭喜获得角色', 3: '恭喜获得金币' } as Record<number, string>,
  /** Messages for a received currency; the amount is appended. `item` is for gold in place of an owned item. */
  PtToast: {
    item: '奖励已领取，额外赠送金钱 x',
    gold: '恭喜获得金钱 x',
    diamond: '恭喜获得砖石 x',
  } as Record<Prize, string>,

  /** Opens the check-in screen, derived from `Base`, the game's own base class for screens. */
  OpenCheckInUI(
    path: string,
    onChest?: Hooks['onChest'],
    onOpen?: ((screen: UIComponent) => void) | null,
    onClose?: Hooks['onClose'],
    onBtnAd?: Hooks['onBtnAd'],
    Base: ComponentClass = UIComponent,
  ): void {
    const opened = (screen: CheckInScreen) => {
      screen.start({ onChest, onClose, onBtnAd });
      onOpen?.(screen);
    };
    openLayerScreen(path, makeCheckIn(Base), opened, layerState.isOppoSub);
  },
};
