import type { UIObject } from './ui-object';

/** Size of the scrolled content, and the positions at which its entries begin. */
export interface ScrolledContent {
  width: number;
  height: number;
  edgesX: readonly number[];
  edgesY: readonly number[];
  /** Distance after which endless content repeats; 0 (default) if it is too short for endless scrolling. */
  roundX?: number;
  roundY?: number;
}

export const ascending = (values: number[]) => [...new Set(values)].sort((a, b) => a - b);

/** Area covered by the parts of a component, measured from the component's left top corner. */
export function extentOf(parts: readonly UIObject[]): ScrolledContent {
  return {
    width: Math.max(0, ...parts.map((part) => part.x + part.width)),
    height: Math.max(0, ...parts.map((part) => part.y + part.height)),
    edgesX: ascending(parts.map((part) => part.x)),
    edgesY: ascending(parts.map((part) => part.y)),
  };
}
