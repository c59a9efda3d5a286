/*
 * Drives the advert screens through the `Ad` calls and checks what is shown, which callbacks run
 * and what is paid. A test starts the layer, adds a small UI package whose part names match the
 * fields of the screen, opens the screen and fires clicks on its parts. Loading a package is
 * mocked to finish at once, so the screen is there when the opening call returns. Timers and
 * animations move on through `run`, whose `time` is set back before each test.
 */
import { beforeEach, expect, test, vi } from 'vitest';
import { clock, loader as files } from '../../engine';
import * as FGUI from '../../fgui';
import * as W from '../../framework';
import { TestPhone } from '../../framework/testing/test-phone';
import { type ComponentFile, type PartFile, packages, root, type UIComponent, type UIObject } from '../../ui';
import * as Ad from '../index';
import { passTo, startLayer } from '../testing/test-layer';
import { slotAt } from './wheel-spin';

const SIZE = { width: 10, height: 10 };
/**
 * Three pages, because the check-in screen sets indexes from 0 to 2 on this controller, for itself
 * and for its days.
 */
const state = { name: 'state', pages: 3 };
const text = (name: string): PartFile => ({ kind: 'text', name });
const loader = (name: string): PartFile => ({ kind: 'loader', name });
const button = (name: string): PartFile => ({ kind: 'component', name, item: 'Button' });
const numbered = (count: number): PartFile[] =>
  Array.from({ length: count }, (_, at) => ({ kind: 'component', name: `item${at}`, item: 'Item' }));

/** Adds a UI package with only the parts that the screens require. */
function addPackage(name: string, parts: PartFile[], more: Partial<ComponentFile> = {}): void {
  // One item serves as check-in day and as wheel slot. Loaders are enough for a day: `requireDay`
  // takes a loader or a text for name and prize, and insists on a loader for the goods.
  const item = ['dayName', 'dayGoods', 'dayPrize', 'ivAward', 'lbAward', 'light'].map(loader);
  packages.add({
    name,
    items: {
      Main: { kind: 'component', ...SIZE, parts, ...more },
      Button: { kind: 'component', as: 'button', ...SIZE },
      Bar: { kind: 'component', as: 'bar', ...SIZE },
      Item: { kind: 'component', ...SIZE, parts: item, controllers: [state] },
    },
  });
}

let time = 0;

/**
 * Steps the clock in frames of 16 ms. The last frame may overshoot: `run(300)` takes 19 frames,
 * which is 304 ms.
 */
function run(milliseconds: number): void {
  for (const end = time + milliseconds; time < end; ) {
    time += 16;
    passTo(time);
    clock.runLater();
  }
}

/** Starts the advert layer, then removes the global `document`, so that text is measured without a browser. */
function start(setup?: Parameters<typeof startLayer>[0]) {
  const layer = startLayer(setup);
  Reflect.deleteProperty(globalThis, 'document');
  return layer;
}

/**
 * Looked up at each call, so once a second screen opens, `screen()` and `press` mean the newer
 * one.
 */
const screen = () => root.children.at(-1) as UIComponent & Record<string, UIObject>;
const press = (name: string) => screen()[name].fire('click');

beforeEach(() => {
  FGUI.closeAll();
  time = 0;
  vi.spyOn(packages, 'load').mockImplementation((_directories, done) => done());
});

test('a screen that can’t open throws an error with the reason, and the game goes on', () => {
  start({ shell: false });
  const next = vi.fn();
  Ad.Event.dispatcher.once(Ad.Event.close_quick_click, null, next);
  expect(() => Ad.QuickClick.OpenQuickClickUI('Main', 1)).toThrow('输入路径"Main"有误');
  expect(() => Ad.QuickClick.OpenQuickClickUI('ui/Never/Main', 1)).toThrow('创建组件"ui/Never/Main"失败');
  expect(next).toHaveBeenCalledOnce();
  // The package has the button but no bar, so `onConstruct` passes its first check and throws at
  // the second.
  addPackage('Poor', [button('btn_click')]);
  expect(() => Ad.QuickClick.OpenQuickClickUI('ui/Poor/Main', 1)).toThrow('progress组件不是进度条');
  expect(() => Ad.Navigate.showNavigate('')).toThrow('没有传入弹窗UI的路径');
  expect(root.children).toEqual([]);
});

const chest: PartFile[] = [
  button('btn_click'),
  { kind: 'component', name: 'progress', item: 'Bar' },
  text('lab_gold'),
];
const opening = {
  transitions: [{ name: 'ani_open', steps: [{ value: 'alpha' as const, from: 0, to: 1, duration: 0.1 }] }],
};

function openChest(switches: object) {
  const layer = start();
  // The switches have to be set before the screen opens, because it reads the chest type and
  // decides on the video while its fields are initialised. A `quick_video_rate` of 100 makes that
  // decision certain, as 100 / 100 is never below `Math.random()`.
  Object.assign(layer.SwitchM0, switches);
  addPackage('Chest', chest, opening);
  const [onChest, onClose, next] = [vi.fn(), vi.fn(), vi.fn()];
  Ad.Event.dispatcher.once(Ad.Event.close_quick_click, null, next);
  Ad.QuickClick.OpenQuickClickUI('ui/Chest/Main', 1200, onChest, null, onClose);
  run(300);
  const videos = () => layer.requests.filter(({ action }) => action === 'fetchRewardVideoAd');
  // Presses twice per frame. The second press comes 0 ms after the first, within
  // `QuickClickDelay`, so it is ignored and a round adds 10 to the bar, not 20.
  const tap = (times: number) => {
    for (let i = 0; i < times; i++) {
      press('btn_click');
      press('btn_click');
      run(16);
    }
  };
  return { onChest, onClose, next, tap, videos };
}

test.each([0, 2])('a chest of type %i opens by fast tapping, pays once and closes', (quick_click_ui_type) => {
  const { onChest, onClose, next, tap, videos } = openChest({ quick_click_ui_type, quick_video_rate: 100 });
  expect(screen().lab_gold.text).toBe('+1200');
  // The bar loses 0.04 * 16 = 0.64 per frame. From an empty bar, the tenth tap brings it to 100 -
  // 9 * 0.64 = 94.24. One frame later it is at 93.6, and the eleventh tap takes it past 100, which
  // opens the chest.
  tap(10);
  expect(onChest).not.toHaveBeenCalled();
  tap(5);
  run(1000);
  tap(5);
  expect([onChest.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 0]);
  // Covers the rest of the 2000 ms for which the open chest stays, and the 250 ms in which it
  // shrinks.
  run(2000);
  expect([onChest, onClose, next].map(({ mock }) => mock.calls.length)).toEqual([1, 1, 1]);
  expect([root.children, videos()]).toEqual([[], []]);
});

// An empty reply counts as a failed video. The chest opens either way, since `showVideoAd` gets
// the same function for success and failure.
test.each([
  ['a watched video', { value: 'onVideoAdReward' }],
  ['a failed video', {}],
])('a chest of type 1 opens after %s', (_end, reply) => {
  const { onChest, tap, videos } = openChest({ quick_click_ui_type: 1, quick_video_rate: 100 });
  // Once a video is requested, `asked` stays true, so more taps neither open the chest nor request
  // a second video.
  tap(20);
  run(500);
  expect([videos().length, onChest.mock.calls.length]).toEqual([1, 0]);
  videos()[0].succeed(reply);
  run(200);
  expect(onChest).toHaveBeenCalledOnce();
});

test('a chest of type 1 opens without a video if the bar fills before the video is due', () => {
  // A video is considered only while the bar is below 100. With a threshold of 100 that can't
  // happen, so the tap that fills the bar opens the chest directly.
  const { onChest, tap, videos } = openChest({
    quick_click_ui_type: 1,
    quick_video_rate: 100,
    quick_video_value: 100,
  });
  tap(15);
  run(200);
  expect([videos().length, onChest.mock.calls.length]).toEqual([0, 1]);
});

test('chests of the types 2 and 3 close by themselves', () => {
  const { next } = openChest({ quick_click_ui_type: 3 });
  // `openChest` has used 304 ms and this takes 59,008, so 59,312 ms have passed, short of the
  // 60,000 of `QuickClickTimeTotal`.
  run(59_000);
  expect(next).not.toHaveBeenCalled();
  run(2000);
  expect([next.mock.calls.length, root.children]).toEqual([1, []]);
});

test('the question before a video stays open until a video was watched', () => {
  const { requests, SwitchM0 } = start();
  addPackage('Pop', [button('btn_video'), button('btn_no')]);
  Ad.VideoPop.VideoPopPath = 'ui/Pop/Main';
  const [onReward, onFail] = [vi.fn(), vi.fn()];
  Ad.VideoPop.showVideoAd(onReward, onFail);
  press('btn_video');
  // The failure must leave the question on the stage, because the next press needs its button.
  requests.at(-1)!.fail('no advert');
  press('btn_video');
  requests.at(-1)!.succeed({ value: 'onVideoAdReward' });
  run(16);
  expect([onReward.mock.calls.length, onFail.mock.calls.length, root.children]).toEqual([1, 1, []]);
  Object.assign(SwitchM0, { show_video_tip: 1, show_video_tip_rate: -1 });
  const before = requests.length;
  Ad.VideoPop.showVideoAd(onReward);
  expect([requests.length - before, root.children]).toEqual([1, []]);
});

test.each([
  [false, false, ['btn_go']],
  [true, false, ['btn_award']],
  [true, true, ['btn_awarded']],
])(
  'buttons if the player came through the sidebar: %s, and has the reward: %s',
  (is_navigate_award, awarded, shown) => {
    const { Global } = start();
    Object.assign(Global, { is_navigate_award });
    const names = ['btn_award', 'btn_go', 'btn_awarded'];
    addPackage('Navigate', [...names, 'btn_close'].map(button));
    const [award, close] = [vi.fn(), vi.fn()];
    Ad.Navigate.showNavigate('ui/Navigate/Main', null, awarded, award, close);
    expect(names.filter((name) => screen()[name].visible)).toEqual(shown);
    press(shown[0]);
    // `btn_awarded` has no click handler, so pressing it neither closes the screen nor calls
    // `close`.
    const isLeft = shown[0] !== 'btn_awarded';
    expect([close.mock.calls.length, root.children.length]).toEqual(isLeft ? [1, 0] : [0, 1]);
    expect(award).toHaveBeenCalledTimes(shown[0] === 'btn_award' ? 1 : 0);
  },
);

/** Starts the advert layer with the game's real tables and `values` as saved data. Videos succeed at once. */
function startPlayer(values: object = {}) {
  new TestPhone().start();
  const saved = W.Cache.total_type!;
  // `saved` is the same object that the layer receives, so tests read gold and turns from it after
  // the game has changed them.
  start({ shell: false, saved: Object.assign(saved, values) });
  return saved;
}

function openCheckIn(Base?: typeof UIComponent) {
  addPackage('CheckIn', [...['btn_close', 'btn_get', 'btn_mul'].map(button), ...numbered(7)], {
    controllers: [state],
  });
  const hooks = { onChest: vi.fn(), onClose: vi.fn(), onBtnAd: vi.fn() };
  const { onChest, onClose, onBtnAd } = hooks;
  Ad.CheckIn.OpenCheckInUI('ui/CheckIn/Main', onChest, null, onClose, onBtnAd, Base);
  return hooks;
}

test('a day’s gift is paid once, twice as large after a video', () => {
  const saved = startPlayer({ gold: 0 });
  const [{ pq }] = W.CheckinTask.getList();
  const toast = vi.spyOn(Ad.mainCH(), 'showToast');
  const { onChest, onClose, onBtnAd } = openCheckIn();
  const pages = () =>
    [0, 1].map((day) => (screen()[`item${day}`] as UIComponent).getController('state')!.index);
  expect(pages()).toEqual([1, 0]);
  // The video succeeds during the press, so everything from `onBtnAd(1)` to `onClose` has already
  // run when the next line checks it.
  press('btn_mul');
  expect([saved.gold, onBtnAd.mock.calls.flat(), onClose.mock.calls.length]).toEqual([2 * pq, [1, 2], 1]);
  expect(onChest.mock.calls[0].slice(1)).toMatchObject(['gold', { prt: 1 }, 2 * pq]);
  expect(toast).toHaveBeenLastCalledWith(`恭喜获得金钱 x${2 * pq}`, undefined, undefined);
  const again = openCheckIn(FGUI.UIPanel);
  expect([pages(), screen()]).toMatchObject([[2, 0], expect.any(FGUI.UIPanel)]);
  // No claimable row is left, so `claim` returns before it pays or closes, and the screen is still
  // there for the presses below.
  press('btn_get');
  press('item1');
  expect([saved.gold, toast.mock.lastCall?.[0]]).toEqual([2 * pq, '今日已签到，请明日再来~']);
  press('btn_mul');
  expect(again.onBtnAd).not.toHaveBeenCalled();
});

function openWheel() {
  const buttons = ['btn_close', 'btn_free_start', 'btn_video_start', 'btn_center_start'].map(button);
  const table: PartFile = { kind: 'component', name: 'table', item: 'Item' };
  addPackage('TurnTable', [...buttons, table, text('lab_hint'), ...numbered(6)], { controllers: [state] });
  const [onChest, onClose] = [vi.fn(), vi.fn()];
  Ad.TurnTable.OpenTurnTableUI('ui/TurnTable/Main', onChest, null, onClose);
  return { onChest, onClose };
}

test('the wheel’s third spin wins a best prize, and the wheel can’t be closed during a spin', () => {
  const saved = startPlayer({ free_turn: 1, turn_num: 0 });
  const { onChest, onClose } = openWheel();
  const hints: string[] = [];
  for (const name of ['btn_free_start', 'btn_center_start', 'btn_video_start']) {
    hints.push(screen().lab_hint.text);
    press(name);
    // These two presses come during the spin and must do nothing: a second spin would raise the
    // count of `onChest` above three, and a closed wheel would show up in `onClose`.
    press('btn_close');
    press('btn_video_start');
    run(8100);
  }
  expect(hints).toEqual(['每日登录可免费抽奖1次', '2次之后必得最佳奖励', '1次之后必得最佳奖励']);
  // The callback gets no slot number, so the slot is found by its amount in `MulList`.
  const slots = onChest.mock.calls.map(([, , amount]) => Ad.TurnTable.MulList.indexOf(amount));
  expect(onChest).toHaveBeenCalledTimes(3);
  expect(slots.map((slot) => slot === 1)).toEqual([false, false, true]);
  expect([saved.free_turn, saved.turn_num, onClose.mock.calls.length]).toEqual([0, 0, 0]);
  press('btn_close');
  expect([onClose.mock.calls.length, root.children]).toEqual([1, []]);
});

test('a wheel that the game closes during a spin still pays the prize', () => {
  startPlayer({ free_turn: 1 });
  const { onChest, onClose } = openWheel();
  press('btn_free_start');
  FGUI.closeAll();
  run(9000);
  expect([onChest.mock.calls.length, onClose.mock.calls.length]).toEqual([1, 1]);
});

test('the prize callback may close the wheel', () => {
  startPlayer({ free_turn: 1 });
  const { onChest } = openWheel();
  const errors = vi.fn();
  vi.stubGlobal('queueMicrotask', errors);
  onChest.mockImplementation((wheel: UIComponent) => wheel.dispose());
  press('btn_free_start');
  run(9000);
  // The real function returns before the check, so that a failed expectation can't leave the stub
  // to other tests.
  vi.unstubAllGlobals();
  expect([onChest.mock.calls.length, root.children, errors.mock.calls]).toEqual([1, [], []]);
});

test('items on the wheel are ones that the player lacks; if none are left, the slot pays its replacement', () => {
  // With a `turn_num` of 2 this spin must win a best prize. `BestRewards` names only slot 3, so
  // the wheel stops there, on the slot that is turned into an item below.
  startPlayer({ free_turn: 1, turn_num: 2 });
  // `ResultType` is copied on its own because the test writes into that array, and a spread alone
  // would share it.
  const before = { ...Ad.TurnTable, ResultType: [...Ad.TurnTable.ResultType] };
  Object.assign(Ad.TurnTable, { BestRewards: [3], GetImg: (item: W.ItemRow) => `ui://Icon/${item.id}` });
  Ad.TurnTable.ResultType[3] = 'item';
  const { onChest } = openWheel();
  press('btn_free_start');
  run(8100);
  const [, item, amount] = onChest.mock.calls[0];
  expect([W.ItemBox.getItemState(item.id).state, amount]).toEqual([2, 1]);
  // Leaves no item to win, so the wheel changes slot 3 to 200 gold when it opens again.
  for (const row of W.ItemBox.item_lib.slice(1)) W.ItemBox.incItem(row, 100);
  FGUI.closeAll();
  openWheel();
  expect([Ad.TurnTable.ResultType[3], Ad.TurnTable.MulList[3]]).toEqual(['gold', 200]);
  Object.assign(Ad.TurnTable, before);
});

// Slot 0 lies around 0 degrees, so 328 and 28 both belong to it. Full turns don't count: 720 + 120
// is the same as 120, on slot 2.
test.each([
  [0, 0],
  [28, 0],
  [29, 1],
  [88, 1],
  [268, 4],
  [327, 5],
  [328, 0],
  [720 + 120, 2],
])('at %i degrees the pointer is on slot %i', (rotation, slot) => {
  expect(slotAt(rotation)).toBe(slot);
});

test('a native advert’s picture is loaded from its own server, and views and clicks are reported', () => {
  const { Global } = start({ channel: Ad.VivoCH });
  const adContent = { imgUrlList: ['https://ads.invalid/a.jpg?load=1'], title: 'T', desc: 'D', source: 'S' };
  const [showNativeAd, clickNativeAd] = [vi.fn(), vi.fn()];
  Object.assign(Ad.mainCH(), { adContent, showNativeAd, clickNativeAd });
  const fetched = vi.spyOn(files, 'load').mockImplementation(() => {});
  addPackage('NativeAd', [loader('iv_icon'), text('lb_title'), text('lb_des'), button('btn_close')]);
  Ad.NativeAd.showScreen('ui/NativeAd/Main');
  expect([fetched.mock.calls[0][0], screen().lb_title.text, screen().lb_des.text, Global.isNative]).toEqual([
    'https://ads.invalid/a.jpg',
    'T',
    'D',
    true,
  ]);
  press('iv_icon');
  // The view is reported through `clock.nextFrame`, so a frame has to pass before it is counted.
  run(16);
  press('btn_close');
  expect([showNativeAd.mock.calls.length, clickNativeAd.mock.calls.length, Global.isNative]).toEqual([
    1,
    1,
    false,
  ]);
  fetched.mockRestore();
});
