import type { MaterialTables } from '../mat-builder';

/** Marks the side of a figure. */
export const RIM_LOOK: MaterialTables['look'] = [
  { name: '_RimColor', kind: 'vector' },
  // The switch of the rim, whatever its name says.
  { name: '_IsUseNormalMap', kind: 'switch' },
  { name: '_RimPower', kind: 'number' },
  { name: '_RimOffset', kind: 'number' },
];
