import { type BufferGeometry, type IUniform, LineSegments, Mesh as MeshObject } from 'three';
import type { Material } from '../materials/material';
import type { PoseSet } from '../pose-set';
import { programName } from '../shaders/program-name';
import { programText } from '../shaders/program-text';
import { Shader, type ShaderPass } from '../shaders/shader';
import { type PassObject, queueOf } from './drawn';
import { frameUniforms } from './frame-uniforms';
import { makePassMaterial, passState } from './pass-material';

/** Passes of a material for one geometry, rebuilt when the material needs other shaders or render settings. */
export class MaterialPasses {
  list: PassObject[] = [];
  queue = 0;
  private setup = -1;

  constructor(
    private readonly geometry: BufferGeometry,
    private readonly material: Material,
    private readonly poses: PoseSet | null,
    private readonly isLines = false,
  ) {}

  /** Rebuilds the passes if the material's shader or render settings have changed. Must be called before each draw. */
  update(): void {
    if (this.setup === this.material.setupVersion) return;
    this.setup = this.material.setupVersion;
    this.dispose();
    this.list = makePasses(this.geometry, this.material, this.poses, this.isLines);
    this.queue = queueOf(this.material, this.list);
  }

  dispose(): void {
    for (const { material } of this.list) material.dispose();
    this.list = [];
  }
}

/** Creates a drawable object for each forward pass of the material's shader, in their order. */
function makePasses(
  geometry: BufferGeometry,
  material: Material,
  poses: PoseSet | null,
  isLines: boolean,
): PassObject[] {
  const shader = Shader.find(material.shaderName);
  if (!shader) {
    throw new Error(`Material "${material.name}" names the unknown shader "${material.shaderName}"`);
  }
  const uniforms = uniformBoxes(shader, material, poses);
  return shader.subShaders[0].passes
    .filter((pass) => pass.mode === 'Forward')
    .map((pass) => {
      const defines = variantOf(pass, material, (input) => geometry.hasAttribute(input));
      const text = programText(shader.subShaders[0], pass, shader.look, defines);
      const ObjectClass = isLines ? LineSegments : MeshObject;
      const object = new ObjectClass(geometry, makePassMaterial(pass, material, text, uniforms));
      object.frustumCulled = false;
      object.matrixAutoUpdate = false;
      return object;
    });
}

/** Vertex attributes that only some meshes have, and the defines that tell the shaders about them. */
const INPUT_DEFINES = { a_Skin: 'BONE', a_Color: 'COLOR', a_Uv1: 'UV1' };

/** Index and defines of each pass of a material for a mesh. `has` tells whether the mesh has a vertex attribute. */
export function variantsOf(
  material: Material,
  has: (input: string) => boolean,
): [pass: number, defines: string[]][] {
  const passes = Shader.find(material.shaderName)?.subShaders[0].passes ?? [];
  return passes.flatMap((pass, at) =>
    pass.mode === 'Forward' ? [[at, variantOf(pass, material, has)] as [number, string[]]] : [],
  );
}

function variantOf(pass: ShaderPass, material: Material, has: (input: string) => boolean): string[] {
  const defines = [...material.defines];
  for (const [input, define] of Object.entries(INPUT_DEFINES)) if (has(input)) defines.push(define);
  if (material.state.alphaTest) defines.push('ALPHATEST');
  if (passState('blend', pass, material.state) === 0) defines.push('OPAQUE');
  return defines;
}

/** Uniforms of a shader, by name. Material values are shared with the material, so that later changes take effect. */
function uniformBoxes(shader: Shader, material: Material, poses: PoseSet | null): Record<string, IUniform> {
  const boxes: Record<string, IUniform> = {};
  for (const [name, period] of Object.entries(shader.subShaders[0].uniforms)) {
    if (period === 'material') {
      if (!shader.hasInLook(name)) boxes[programName(name)] = material.values.box(name);
    } else if (name === 'u_Poses') {
      boxes[name] = { value: poses?.texture ?? null };
    } else {
      boxes[name] = frameUniforms[name as keyof typeof frameUniforms];
    }
  }
  return boxes;
}
