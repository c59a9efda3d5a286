import { Quat } from '../math';

/** Interpolates one property of a tween's target. */
export interface Track {
  /** Writes the value for a ratio of 0 to 1. `relative` adds the change since the last write to the current value. */
  write(ratio: number, relative: boolean): void;
}

type Holder = Record<string, unknown>;
type Axis = 'x' | 'y' | 'z' | 'w';
type Axes = Partial<Record<Axis, number>>;

/** Properties of a node's transform that a tween of the node itself can change. */
const onTransform = new Set([
  'localPositionX',
  'localPositionY',
  'localPositionZ',
  'localScaleX',
  'localScaleY',
  'localScaleZ',
  'localRotationEulerX',
  'localRotationEulerY',
  'localRotationEulerZ',
  'localPosition',
  'position',
  'localScale',
  'scale',
  'localRotationEuler',
  'rotationEuler',
  'rotation',
  'localRotation',
]);
/** One axis of a world-space vector, such as `positionX`. The transform only has properties for whole vectors. */
const worldAxis = /^(position|scale|rotationEuler)([XYZ])$/;
const axes: Axis[] = ['x', 'y', 'z', 'w'];

/** Makes the track of a property, from its current value to `given`, or the other way round if `from` is set. */
export function makeTrack(
  target: object,
  name: string,
  given: unknown,
  from: boolean,
  relative: boolean,
): Track {
  const own = target as Holder;
  const transform = own.transform as Holder | undefined;
  if (typeof own[name] !== 'number' && transform) {
    const single = worldAxis.exec(name);
    if (single) {
      const axis = single[2].toLowerCase() as Axis;
      const vector = transform[single[1]] as Axes;
      return new AxisTrack(
        transform,
        single[1],
        axis,
        span(vector[axis] ?? 0, given as number, from, relative),
      );
    }
    if (onTransform.has(name)) return trackOf(transform, name, given, from, relative);
  }
  return trackOf(own, name, given, from, relative);
}

function trackOf(holder: Holder, name: string, given: unknown, from: boolean, relative: boolean): Track {
  const current = holder[name];
  if (current instanceof Quat) return new TurnTrack(holder, name, current, given as Quat, from, relative);
  if (typeof current !== 'object' || current === null) {
    return new NumberTrack(holder, name, span(current as number, given as number, from, relative));
  }
  const value = current as Axes;
  const used = axes.filter((axis) => typeof value[axis] === 'number');
  const spans = used.map((axis) => {
    const here = value[axis] ?? 0;
    return span(here, (given as Axes)[axis] ?? (relative ? 0 : here), from, relative);
  });
  return new VectorTrack(holder, name, used, spans);
}

interface Span {
  start: number;
  change: number;
  /** What a relative tween has added so far. */
  applied: number;
}

function span(current: number, given: number, from: boolean, relative: boolean): Span {
  const here = relative ? 0 : current;
  return { start: from ? given : here, change: from ? here - given : given - here, applied: 0 };
}

/** Value to write for a ratio, given the property's current value. */
function advance(part: Span, ratio: number, relative: boolean, current: number): number {
  const value = part.start + ratio * part.change;
  if (!relative) return value;
  const next = current + value - part.applied;
  part.applied = value;
  return next;
}

class NumberTrack implements Track {
  constructor(
    private readonly holder: Holder,
    private readonly name: string,
    private readonly span: Span,
  ) {}

  write(ratio: number, relative: boolean): void {
    const current = relative ? (this.holder[this.name] as number) : 0;
    this.holder[this.name] = advance(this.span, ratio, relative, current);
  }
}

class AxisTrack implements Track {
  constructor(
    private readonly transform: Holder,
    private readonly name: string,
    private readonly axis: Axis,
    private readonly span: Span,
  ) {}

  write(ratio: number, relative: boolean): void {
    const vector = this.transform[this.name] as Axes;
    vector[this.axis] = advance(this.span, ratio, relative, vector[this.axis] ?? 0);
    this.transform[this.name] = vector;
  }
}

class VectorTrack implements Track {
  constructor(
    private readonly holder: Holder,
    private readonly name: string,
    private readonly axes: Axis[],
    private readonly spans: Span[],
  ) {}

  write(ratio: number, relative: boolean): void {
    const value = this.holder[this.name] as Axes;
    for (let i = 0; i < this.axes.length; i++) {
      const axis = this.axes[i];
      value[axis] = advance(this.spans[i], ratio, relative, value[axis] ?? 0);
    }
    // Assigns the changed vector again, since the object only notices a change through the property's setter.
    this.holder[this.name] = value;
  }
}

const turn = new Quat();
const step = new Quat();

class TurnTrack implements Track {
  private readonly start = new Quat();
  private readonly end = new Quat();
  private readonly applied = new Quat();

  constructor(
    private readonly holder: Holder,
    private readonly name: string,
    current: Quat,
    given: Quat,
    from: boolean,
    relative: boolean,
  ) {
    const here = relative ? Quat.I : current;
    const [start, end] = from ? [given, here] : [here, given];
    this.start.setValue(start.x, start.y, start.z, start.w);
    this.end.setValue(end.x, end.y, end.z, end.w);
    this.start.cloneTo(this.applied);
    if (relative) this.applied.setValue(0, 0, 0, 1);
  }

  write(ratio: number, relative: boolean): void {
    const value = this.holder[this.name] as Quat;
    Quat.lerp(this.start, this.end, ratio, turn);
    if (relative) {
      Quat.subtract(this.applied, turn, step);
      turn.cloneTo(this.applied);
      Quat.multiply(step, value, turn);
    }
    turn.cloneTo(value);
    this.holder[this.name] = value;
  }
}
