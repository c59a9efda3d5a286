export { type PackedPackage, packPackage, unpackPackage } from './package-codec';
export type * from './package-file';
