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

/** Everything that game code does with the materials of nodes, and the prewarm. */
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

  /** From now on meshes can be drawn into the depth only. */
  static glCM(): Set<number> {
    depthOnly.meshes ??= new Set();
    return depthOnly.meshes;
  }
  /** By the mesh's id. */
  static addDepthOnly(mesh: number): void {
    MaterialTools.glCM().add(mesh);
  }

  // The class of a material's variant, ready for use: outlined, seen through walls, of yarn, with water inside.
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
