import { CH } from '../../../fgui';
import type { ComponentFile, PartFile, TransitionFile } from '../../../ui';
import { arrival } from './movements';
import { component, whole } from './parts';
import { shared } from './shared';

/**
 * Pages of the controller `tag`: the phases of a level, each with its own buttons. Only the runner mode has `merge`
 * (merge board) and `attack` (battle).
 */
export const tag = { built: 0, ready: 1, running: 2, merge: 3, attack: 4 };
type Page = keyof typeof tag;
export const controllers: ComponentFile['controllers'] = [
  { name: 'ch', pages: [...CH] },
  { name: 'tag', pages: 3 },
  { name: 'near_tag', pages: 2 },
];
export const on = (...pages: Page[]) => ({ shows: { tag: pages.map((page) => tag[page]) } });
/** Buttons that are never shown, but to which the game's code refers. */
export const unused = (...names: string[]): PartFile[] =>
  names.map((name) => component(name, shared.homeButton, [0, 0], { shows: { tag: [] } }));

export const areas: PartFile[] = [
  component('banner_sp', 'Layer', [0, 0], { touchable: false }),
  { kind: 'component', name: 'touch_panel', item: 'TouchArea', ...whole, ...on('running') },
];

/** Upper part of the screen: money, level, and on the right the button for the settings or for restarting the level. */
export const topBar = (
  banner: 'banner_gold' | 'banner_diamond',
  paying: Page[] = ['built', 'ready', 'running'],
  leaving: Page[] = ['running'],
): PartFile[] => [
  banner === 'banner_gold'
    ? component(banner, 'ui://Icon/BannerGold', [14, 60], { pinY: 'camera', ...on(...paying) })
    : component(banner, 'ui://Icon/BannerDiamond', [14, 76], { pinY: 'camera', ...on(...paying) }),
  component('level', shared.levelSign, [245, 62], { pinX: 'center', pinY: 'camera', touchable: false }),
  component('btn_setting', shared.settingButton, [538, 60], {
    pinX: 'right',
    pinY: 'camera',
    ...on('ready'),
  }),
  component('btn_return', shared.returnButton, [538, 60], {
    pinX: 'right',
    pinY: 'camera',
    ...on(...leaving),
  }),
];

/** Button that starts the level, with a pulsing light behind it. */
export const startButton = (name: string, y: number): PartFile[] => [
  component('startGlow', shared.glow, [240, y - 12], {
    pinY: 'bottom',
    touchable: false,
    pivot: [0.5, 0.5],
    scale: [3.2, 1.7],
    ...on('ready'),
  }),
  component(name, shared.startButton, [150, y], { pinY: 'bottom', ...on('ready') }),
];

/** Slides the buttons in once, from below and from the sides. Early presses still hit, as the distances are short. */
export const entrances = (start: string, left: string[], right: string[]): TransitionFile[] => [
  { name: 't0', auto: true, times: 1, steps: arrival(start, 'y', 60, 0) },
  { name: 't2', auto: true, times: 1, steps: left.flatMap((name, i) => arrival(name, 'x', -60, i * 0.08)) },
  { name: 't3', auto: true, times: 1, steps: right.flatMap((name, i) => arrival(name, 'x', 60, i * 0.08)) },
];
