import { ShaderSources } from '../../shaders/shader-sources';
import type { PassSpec } from '../mat-builder';
import type { TableClass } from '../table-material';

/** A variant with a line around the figure. One that leaves depth behind is never covered by what lies farther away. */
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
