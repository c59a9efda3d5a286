/** Polyfills for web views before Chromium 84. Only loaded there. */
import 'core-js/es/array/flat';
import 'core-js/es/array/flat-map';
import 'core-js/es/array/sort';
import 'core-js/es/global-this';
import 'core-js/es/object/from-entries';
import 'core-js/es/string/match-all';
import 'core-js/web/queue-microtask';

Object.assign(window, {
  /** Does nothing: the 3D library only needs it for objects that are never disposed of. The game disposes of all. */
  FinalizationRegistry: class {
    register(): void {}
    unregister(): void {}
  },
  WeakRef: class<T> {
    constructor(private readonly target: T) {}

    deref(): T {
      return this.target;
    }
  },
});

/** Height of the game's font above and below the baseline, as fractions of its size. */
const ABOVE = 0.93;
const BELOW = 0.23;

// Before Chromium 77, `measureText` only returns the width, and labels would be placed too low.
if (!Reflect.has(TextMetrics.prototype, 'actualBoundingBoxAscent')) {
  const drawings = [CanvasRenderingContext2D, Reflect.get(window, 'OffscreenCanvasRenderingContext2D')];
  for (const drawing of drawings) if (drawing) tellHeights(drawing.prototype);
}

function tellHeights(drawing: Pick<CanvasRenderingContext2D, 'font' | 'measureText'>): void {
  const { measureText } = drawing;
  drawing.measureText = function (text) {
    const size = Number.parseFloat(/[\d.]+px/.exec(this.font)![0]);
    return Object.assign(measureText.call(this, text), {
      actualBoundingBoxAscent: ABOVE * size,
      actualBoundingBoxDescent: BELOW * size,
    });
  };
}
