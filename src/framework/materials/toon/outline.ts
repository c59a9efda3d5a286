import { ShaderSources } from '../../shaders/shader-sources';
import type { PassSpec } from '../mat-builder';
import type { TableClass } from '../table-material';

/**
 * Creates a variant of a material class with an outline. With `leavesDepth`, the outline is written to the depth
 * buffer, so that objects behind it can't be drawn over it.
 */
export const withOutline = (base: TableClass, n: string, leavesDepth = false): TableClass =>
  class extends base {
    static override n = n;
    static override V: TableClass['V'] = [...base.V, ['_OutlineColor', [0, 0, 0, 1]]];
    static override N: TableClass['N'] = [...base.N, ['_OutlineWidth', 0.01]];

    static override passes(): PassSpec[] {
      const [vs, fs] = ShaderSources._dicts('Outline');
      return [{ vs, fs, cull: 1, ZWrite: leavesDepth ? 1 : 0 }, ...base.passes()];
    }
  };
