import { BoxNode, DisplayNode, ImageNode, stage } from '../../display';
import { clock, Tween } from '../../engine';
import { StageMetrics } from '../frame/stage-metrics';
import { LoadingDots } from './loading-dots';

/** Kinds of loading views; any other number covers the whole screen as well. */
export enum LoadingView {
  Dots = 1,
  Box = 2,
}

const ORDER = 100;
const FADING = 300;
const PICTURE = /\.(png|jpg)$/;

/** What covers the stage while something loads: one at a time, made at its first use and kept for the next. */
class LoadingViews {
  /** The view now shown, or fading out. */
  current: DisplayNode | null = null;
  /** Name of the view by its kind, the views by name, and whether each was last shown with a fade. */
  readonly names = new Map<number, string>();
  readonly views = new Map<string, DisplayNode>();
  readonly fades = new Map<string, boolean>();

  /** A kind of 0, or whose name stands for nothing, shows nothing; `callback` comes once the view is up. */
  show(kind: number, caller: object | null, callback: () => void, wanted?: string, fade = true): void {
    const name = wanted ?? this.names.get(kind) ?? `${kind}_1`;
    const view = kind > 0 ? (this.views.get(name) ?? make(kind, name)) : null;
    if (!view) {
      callback.call(caller);
      return;
    }
    this.names.set(kind, name);
    this.views.set(name, view);
    this.close(true);
    this.current = view;
    this.fades.set(name, fade);
    view.alpha = fade ? 0 : 1;
    placeContent(view, kind);
    stage.addChild(view);
    dotsOf(view)?.play();
    if (!fade) {
      callback.call(caller);
      return;
    }
    Tween.to(view, { alpha: 1 }, FADING);
    // Also when another view takes this one's place meanwhile: two scenes may be on their way.
    clock.once(FADING, {}, () => callback.call(caller));
  }

  close(immediate = false): void {
    const { current } = this;
    if (!current) return;
    Tween.clearAll(current);
    // A fade that waits for its frame would take away a view that is shown again by then.
    clock.clear(this, this.fadeOut);
    if (!immediate && this.fades.get(current.name)) clock.nextFrame(this, this.fadeOut);
    else this.remove();
  }

  private fadeOut(): void {
    if (this.current) Tween.to(this.current, { alpha: 0 }, FADING, null, () => this.remove());
  }

  private remove(): void {
    if (this.current) dotsOf(this.current)?.stop();
    this.current?.removeSelf();
    this.current = null;
  }
}

export const loadingViews = new LoadingViews();

/** Covers the whole stage. */
export function fitStage(node: DisplayNode): void {
  node.x = 0;
  node.y = 0;
  node.setSize(StageMetrics.width, StageMetrics.height);
}

function make(kind: number, name: string): DisplayNode | null {
  const content = makeContent(kind, name);
  if (!content) return null;
  const view = new DisplayNode();
  view.name = name;
  view.order = ORDER;
  view.addChild(content);
  return view;
}

/** The stage may have another height than at the last time. */
function placeContent({ children: [content] }: DisplayNode, kind: number): void {
  if (kind === LoadingView.Dots) {
    content.x = StageMetrics.width / 2;
    content.y = StageMetrics.height / 2;
  } else fitStage(content);
}

function makeContent(kind: number, name: string): DisplayNode | null {
  if (PICTURE.test(name)) return new ImageNode(name);
  if (name === `${LoadingView.Box}_1`) return new BoxNode({ fill: stage.color });
  if (name !== `${LoadingView.Dots}_1` || kind !== LoadingView.Dots) return null;
  const image = new ImageNode();
  image.addScript(LoadingDots);
  return image;
}

function dotsOf(view: DisplayNode): LoadingDots | undefined {
  return view.children[0].scripts.find((script): script is LoadingDots => script instanceof LoadingDots);
}
