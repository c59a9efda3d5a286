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

/** What the library keeps of a program. */
interface Compiled {
  /** Always true where the browser can't tell. */
  isReady(): boolean;
  /** Asks the graphics chip once, and waits for its answer. */
  getUniforms(): unknown;
}

/** Frames after the last compilation: at the start of the game the first level's own work comes before theirs. */
const REST = 60;

/** Programs compiled ahead of their first draw. They live as long as something here uses them. */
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

  /** All programs went with a lost context. */
  renew(library: WebGLRenderer): void {
    this.unread.length = 0;
    for (const object of this.kept.values()) this.make(library, object);
  }

  /** Reads the inputs of one program in each frame: the frame that first draws with it would have to wait for them. */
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
