import type { MaterialTables } from '../mat-builder';

/** Values of the rim light, which can differ between figures in the same draw call. */
export const RIM_LOOK: MaterialTables['look'] = [
  { name: '_RimColor', kind: 'vector' },
  // In spite of its name, this is the switch for the rim light.
  { name: '_IsUseNormalMap', kind: 'switch' },
  { name: '_RimPower', kind: 'number' },
  { name: '_RimOffset', kind: 'number' },
];
