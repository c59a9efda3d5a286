export { MatBuilder } from './materials/mat-builder';
export { ToonLite1 } from './materials/toon-lite-1';
export { ShaderPrewarm as Mat, type VariantLists } from './prewarm/shader-prewarm';
export { ShaderSources as Sh } from './shaders/shader-sources';
