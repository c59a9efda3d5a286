import { BoxNode, DisplayNode, ImageNode, stage } from '../../display';
import { clock, Tween } from '../../engine';
import { StageMetrics } from '../frame/stage-metrics';
import { LoadingDots } from './loading-dots';

/** Kinds of loading views: `Dots` are moving bars in mid-screen, `Box` and any higher number cover the whole screen. */
export enum LoadingView {
  Dots = 1,
  Box = 2,
}

const ORDER = 100;
const FADING = 300;
const PICTURE = /\.(png|jpg)$/;

/** Views that are shown while something loads, one at a time. Each is created once and then kept. */
class LoadingViews {
  /** The view that is shown or fading out. */
  current: DisplayNode | null = null;
  /** Name of the last view of each kind, views by name, and whether each view was last shown with a fade. */
  readonly names = new Map<number, string>();
  readonly views = new Map<string, DisplayNode>();
  readonly fades = new Map<string, boolean>();

  /** Shows a loading view, and calls back once it is fully visible; at once for kind 0 or an unknown name. */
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
    // Calls back even if another view has replaced this one by then: two scenes may be loading at once.
    clock.once(FADING, {}, () => callback.call(caller));
  }

  close(immediate = false): void {
    const { current } = this;
    if (!current) return;
    Tween.clearAll(current);
    // Cancels a fade-out planned for the next frame: by then the view may be shown again.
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

/** Fits a loading view's content to the stage, which may have been resized since the view was last shown. */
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
