import {
  BufferGeometry,
  Camera,
  GLSL3,
  Mesh as MeshObject,
  RawShaderMaterial,
  type WebGLRenderer,
} from 'three';
import { programText } from './shaders/program-text';
import { Shader } from './shaders/shader';

/** Programs compiled ahead of their first draw. They live as long as something here uses them. */
export class WarmPrograms {
  private readonly kept = new Map<string, MeshObject>();
  private readonly camera = new Camera();

  compile(
    library: WebGLRenderer,
    name: string,
    subShader: number,
    pass: number,
    defines: readonly string[],
  ): void {
    const shader = Shader.find(name);
    if (!shader) throw new Error(`Unknown shader "${name}"`);
    const sub = shader.subShaders[subShader];
    const text = programText(sub, sub.passes[pass], shader.look, defines);
    const key = text.vertex + text.fragment;
    if (this.kept.has(key)) return;
    const program = { name, glslVersion: GLSL3, vertexShader: text.vertex, fragmentShader: text.fragment };
    const object = new MeshObject(new BufferGeometry(), new RawShaderMaterial(program));
    this.kept.set(key, object);
    library.compile(object, this.camera);
  }
}
