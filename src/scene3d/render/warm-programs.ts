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

/** Compiled shader program, as the graphics library stores it. */
interface Compiled {
  /** True once the program is compiled; always true in browsers that can't report this. */
  isReady(): boolean;
  /** The first call queries the GPU and blocks until it answers. */
  getUniforms(): unknown;
}

/** Frames between the last compilation and the first query of uniforms, so that queries don't delay the first level. */
const REST = 60;

/** Compiles shader programs before their first draw. Keeps them in use, as the graphics library deletes unused ones. */
export class WarmPrograms {
  private readonly kept = new Map<string, MeshObject>();
  private readonly unread: Compiled[] = [];
  private readonly camera = new Camera();
  private rest = 0;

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
    this.make(library, object);
  }

  /** Compiles all programs again after a lost context, which has deleted them. */
  renew(library: WebGLRenderer): void {
    this.unread.length = 0;
    for (const object of this.kept.values()) this.make(library, object);
  }

  /** Queries the uniforms of one new program per frame, or the first draw with the program would wait for the GPU. */
  readNext(): void {
    if (this.unread.length === 0 || --this.rest > 0) return;
    if (this.unread[0].isReady()) this.unread.shift()!.getUniforms();
  }

  private make(library: WebGLRenderer, object: MeshObject): void {
    library.compile(object, this.camera);
    const { currentProgram } = library.properties.get(object.material) as { currentProgram: Compiled };
    this.unread.push(currentProgram);
    this.rest = REST;
  }
}
