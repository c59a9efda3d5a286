import { eases } from '../engine';
import { KitTween, Transition, type UIComponent } from '../ui';

const SECONDS = 0.25;

/** A screen that grows when it opens and shrinks before it goes, or plays its own transitions for both. */
export interface MovingPanel extends UIComponent {
  play_ani_show: boolean;
  /** Off: it goes at once, also when it has a transition for that. */
  play_ani_hide: boolean;
  ani_show: Transition | null;
  ani_hide: Transition | null;
  // The running tweens, each started at most once.
  _ani_show: KitTween | null;
  _ani_hide: KitTween | null;
  refreshMain(scale: number): void;
  onHideComplete(): void;
}

/** `scales` is false for a panel without anything to scale. */
export function moveIn(panel: MovingPanel, scales: boolean): void {
  const { ani_show } = panel;
  if (ani_show instanceof Transition) {
    if (!ani_show.playing && !ani_show.autoPlay) ani_show.play();
  } else if (panel.play_ani_show && scales && !panel._ani_show) {
    panel.refreshMain(0);
    panel._ani_show = scaleTo(panel, 1);
  }
}

/** False when the panel has no such transition, or plays it already. */
export function playOut(panel: MovingPanel): boolean {
  const { ani_hide } = panel;
  if (!(ani_hide instanceof Transition) || ani_hide.playing) return false;
  ani_hide.play(() => panel.onHideComplete());
  return true;
}

/** False when it is shrinking already. */
export function shrinkOut(panel: MovingPanel): boolean {
  if (panel._ani_hide) return false;
  panel._ani_hide = scaleTo(panel, 0, () => panel.onHideComplete());
  return true;
}

function scaleTo(panel: MovingPanel, to: 0 | 1, done?: () => void): KitTween {
  const ease = to === 1 ? eases.backOut : eases.backIn;
  const step = (scale: number) => panel.refreshMain(scale);
  return new KitTween(panel, { from: 1 - to, to, seconds: SECONDS, ease, step, done });
}
