import type { UIObject } from './ui-object';

/** Size of what is scrolled, and where its entries begin. */
export interface ScrolledContent {
  width: number;
  height: number;
  edgesX: readonly number[];
  edgesY: readonly number[];
  /** Way after which it may begin again. Default 0: it can't. */
  roundX?: number;
  roundY?: number;
}

export const ascending = (values: number[]) => [...new Set(values)].sort((a, b) => a - b);

/** Room that parts take, from the left top corner of their parent. */
export function extentOf(parts: readonly UIObject[]): ScrolledContent {
  return {
    width: Math.max(0, ...parts.map((part) => part.x + part.width)),
    height: Math.max(0, ...parts.map((part) => part.y + part.height)),
    edgesX: ascending(parts.map((part) => part.x)),
    edgesY: ascending(parts.map((part) => part.y)),
  };
}
