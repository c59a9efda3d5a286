/** What the game's scripts use and web views before Chromium 84 lack. Only those load it. */
import 'core-js/es/array/flat';
import 'core-js/es/array/flat-map';
import 'core-js/es/array/sort';
import 'core-js/es/global-this';
import 'core-js/es/object/from-entries';
import 'core-js/es/string/match-all';
import 'core-js/web/queue-microtask';

Object.assign(window, {
  /** Nobody hears what has gone: the 3D library forgets what is disposed of, as the game does with all it drops. */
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

/** How far letters of the game's font reach above and below their line, as parts of its size. */
const ABOVE = 0.93;
const BELOW = 0.23;

// Before Chromium 77 only the width of a text is told, and labels would hang too low.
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
