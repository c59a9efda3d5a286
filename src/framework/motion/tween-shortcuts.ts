import { type Done, type Ease, Timeline, Tween } from '../../engine';
import type { Material } from '../../scene3d';
import { jump, jump2D } from './jump';

type Start = (
  target: object,
  value: unknown,
  ms: number,
  ease?: Ease | null,
  done?: Done,
  delay?: number,
) => Tween;
type Append = (
  line: Timeline,
  target: object,
  value: unknown,
  ms: number,
  ease?: Ease | null,
  offset?: number,
) => typeof TweenShortcuts;

const start =
  (name: string): Start =>
  (target, value, ms, ease, done, delay) =>
    Tween.to(target, { [name]: value }, ms, ease, done, delay);

const append =
  (name: string): Append =>
  (line, target, value, ms, ease, offset) => {
    line.to(target, { [name]: value }, ms, ease, offset);
    return TweenShortcuts;
  };

/** Names that the tint property has in the different material classes. */
const TINTS = ['albedoColor', 'color', '_BaseTint'];
const tintOf = ({ values }: Material): string => TINTS.find((name) => values.getVector(name)) ?? 'color';

/** Shortcuts for common tweens. Those that begin with `A_` append the tween to a timeline. */
export class TweenShortcuts {
  static readonly Move = start('position');
  static readonly LMove = start('localPosition');
  static readonly LScale = start('localScale');
  static readonly Rot = start('rotationEuler');
  static readonly LRot = start('localRotationEuler');
  static readonly RotQ = start('rotation');
  static readonly LRotQ = start('localRotation');
  static readonly FOV = start('fieldOfView');
  static Color(
    material: Material,
    ...rest: Parameters<Start> extends [object, ...infer R] ? R : never
  ): Tween {
    return start(tintOf(material))(material, ...rest);
  }

  /** Sets how often a tween plays; 0 repeats it forever. With `mode` 1, it plays forwards and backwards in turn. */
  static Loops(tween: Tween, repeat: number, mode = 0): typeof TweenShortcuts {
    tween.repeat = repeat;
    tween._m = mode;
    return TweenShortcuts;
  }
  /** Makes a tween relative: its end value is added to the current value. Has to be called before the tween starts. */
  static SR(tween: Tween): typeof TweenShortcuts {
    tween._R = true;
    return TweenShortcuts;
  }
  static readonly Jump = jump;
  static readonly Jump2D = jump2D;
  static Kill(target: object): void {
    Tween.clearAll(target);
  }

  /** Creates a timeline and destroys `previous`. */
  static NewSeq(previous: Timeline | null = null): Timeline {
    previous?.destroy();
    return new Timeline();
  }
  static Play(line: Timeline): void {
    line.play();
  }
  static readonly A_Move = append('position');
  static readonly A_LMove = append('localPosition');
  static readonly A_LScale = append('localScale');
  static readonly A_Rot = append('rotationEuler');
  static readonly A_LRot = append('localRotationEuler');
  static readonly A_RotQ = append('rotation');
  static readonly A_LRotQ = append('localRotation');
  static readonly A_FOV = append('fieldOfView');
  static A_Color(
    line: Timeline,
    material: Material,
    ...rest: Parameters<Append> extends [Timeline, object, ...infer R] ? R : never
  ): typeof TweenShortcuts {
    return append(tintOf(material))(line, material, ...rest);
  }
  /** Adds a label at the timeline's current end. The function is called whenever playback passes the label. */
  static A_Cb(line: Timeline, label: string, caller: object | null, fn: () => void): void {
    line.label(label);
    line.on('label', caller, (name: string) => {
      if (name === label) fn.call(caller);
    });
  }
  /** Calls the function once, the next time the timeline ends. */
  static OnCom(line: Timeline, caller: object | null, fn: () => void): typeof TweenShortcuts {
    line.on('complete', caller, () => {
      line.offAll('complete');
      fn.call(caller);
    });
    return TweenShortcuts;
  }
}
