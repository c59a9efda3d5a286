import type { MaterialTables } from '../mat-builder';

/** What the cartoon light reads of a surface. */
export const SURFACE_PICTURES: MaterialTables['T'] = [
  ['_BaseColor', '_IsBaseColor'],
  ['_RoughnessMap', '_IsRoughnessMap'],
  ['_NormalMap', '_IsNormalMap'],
  ['_AOTex', '_IsAOTex'],
  ['_EmissionMap', '_IsEmissionMap'],
  ['_Matcap', '_IsUseWorldMatcap'],
];
