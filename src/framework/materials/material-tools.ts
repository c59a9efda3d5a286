import { depthOnly, type Material } from '../../scene3d';
import { type MaterialClass, ShaderSources } from '../shaders/shader-sources';
import {
  eachSharedMaterial,
  loadMaterialTexture,
  readMaterials,
  rendererOf,
  setMaterialColor,
  setMaterialTexture,
  setSharedMaterial,
  setSharedMaterialByName,
  sharedMaterialOf,
  sharedMaterialsOf,
  writeMaterials,
} from './node-materials';
import { ShaderPrewarm } from './shader-prewarm';

/** Helpers for the materials of nodes, and for compiling shaders before they are first drawn. */
export class MaterialTools extends ShaderPrewarm {
  static readonly gRen = rendererOf;
  static readonly gSMat = sharedMaterialOf;
  static readonly _gSM = sharedMaterialsOf;
  static readonly gSMats = readMaterials;
  static readonly sSMats = writeMaterials;
  static readonly sSMat = setSharedMaterial;
  static readonly sSMatByName = setSharedMaterialByName;
  static readonly forEachSMat = eachSharedMaterial;
  static readonly setMaterialTexture = setMaterialTexture;
  static readonly setMaterialColor = setMaterialColor;
  static readonly loadMatTex = loadMaterialTexture;

  /** Ids of the meshes that are drawn into the depth buffer only. */
  static glCM(): Set<number> {
    depthOnly.meshes ??= new Set();
    return depthOnly.meshes;
  }
  /** Draws the mesh with this id into the depth buffer only, without colour. */
  static addDepthOnly(mesh: number): void {
    MaterialTools.glCM().add(mesh);
  }

  // Material classes for variants of a material; null if missing. O has an outline, X is visible through walls.
  static getVariantO(material: Material): MaterialClass | null {
    return ShaderSources._gExt(material, 'O');
  }
  static getVariantX(material: Material): MaterialClass | null {
    return ShaderSources._gExt(material, 'X');
  }
  static getVariantYarn(material: Material): MaterialClass | null {
    return ShaderSources._gExt(material, 'Yarn');
  }
  static getVariantWater(material: Material): MaterialClass | null {
    return ShaderSources._gExt(material, 'Water');
  }
}
