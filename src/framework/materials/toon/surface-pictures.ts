import type { MaterialTables } from '../mat-builder';

/** Textures for the toon lighting, each with the define that is set while the material has the texture. */
export const SURFACE_PICTURES: MaterialTables['T'] = [
  ['_BaseColor', '_IsBaseColor'],
  ['_RoughnessMap', '_IsRoughnessMap'],
  ['_NormalMap', '_IsNormalMap'],
  ['_AOTex', '_IsAOTex'],
  ['_EmissionMap', '_IsEmissionMap'],
  ['_Matcap', '_IsUseWorldMatcap'],
];
