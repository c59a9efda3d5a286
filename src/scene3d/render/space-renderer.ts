import {
  Color,
  ColorManagement,
  type Camera as Lens,
  LinearSRGBColorSpace,
  Scene,
  WebGLRenderer,
} from 'three';
import { type Camera, ClearFlag } from '../tree/camera';
import type { Scene3D } from '../tree/scene';
import { type Drawn, SEE_THROUGH } from './batches/drawn';
import { frameUniforms } from './batches/frame-uniforms';
import { variantsOf } from './batches/pass-set';
import { DrawList } from './draw-list';
import { firstUploads } from './first-uploads';
import type { Material } from './materials/material';
import type { Mesh } from './mesh';
import type { PictureTarget } from './picture-target';
import { takeScene } from './scene-uniforms';
import { registerBuiltInShaders } from './shaders/built-in';
import { SkyBox } from './sky-box';
import { WarmPrograms } from './warm-programs';

/** Draws 3D scenes into the shared canvas or into textures. The 2D display owns the canvas and its WebGL context. */
export class SpaceRenderer {
  /** Draw calls since the last `resetCount`. */
  get drawCalls(): number {
    return this.library?.info.render.calls ?? 0;
  }

  /** Milliseconds that culling took when a scene was last drawn. */
  viewCost = 0;

  private library: WebGLRenderer | null = null;
  private readonly stage = new Scene();
  private readonly list = new DrawList();
  private readonly skyBox = new SkyBox();
  private readonly warm = new WarmPrograms();
  private readonly clearColor = new Color();

  start(canvas: HTMLCanvasElement, context: WebGL2RenderingContext): void {
    // Shows colours exactly as in the content files, without colour space conversion.
    ColorManagement.enabled = false;
    registerBuiltInShaders();
    const library = new WebGLRenderer({ canvas, context, stencil: true });
    this.library = library;
    library.outputColorSpace = LinearSRGBColorSpace;
    library.autoClear = false;
    library.sortObjects = false;
    library.info.autoReset = false;
    // Runs after the graphics library's own listener, registered earlier, has recovered from the lost context.
    canvas.addEventListener('webglcontextrestored', () => this.warm.renew(library));
    this.stage.matrixWorldAutoUpdate = false;
  }

  /** Draws a scene into the canvas; width and height are in device pixels. */
  draw(scene: Scene3D, camera: Camera, width: number, height: number): void {
    const { library } = this;
    if (!library) return;
    // The 2D library has changed state of the shared WebGL context that the 3D library has cached.
    library.resetState();
    library.setRenderTarget(null);
    this.paint(library, scene, camera, width, height);
    this.list.dropIdle();
    firstUploads.next(library);
    this.warm.readNext();
  }

  /** Draws a scene into a texture, with premultiplied alpha. */
  drawToTarget(scene: Scene3D, camera: Camera, target: PictureTarget): void {
    const { library } = this;
    if (!library) return;
    library.resetState();
    library.setRenderTarget(target.surface);
    this.paint(library, scene, camera, target.width, target.height);
    library.setRenderTarget(null);
  }

  /** WebGL texture of a target, null until something is drawn into it. Changes after the WebGL context was lost. */
  textureOf(target: PictureTarget): WebGLTexture | null {
    const known = this.library?.properties.get(target.surface.texture) as { __webglTexture?: WebGLTexture };
    return known?.__webglTexture ?? null;
  }

  /** Compiles one variant of a shader without drawing. Throws if the shader is unknown. */
  compile(shader: string, subShader: number, pass: number, defines: readonly string[]): void {
    if (!this.library) return;
    this.library.resetState();
    this.warm.compile(this.library, shader, subShader, pass, defines);
  }

  /** Compiles the shaders that a material needs to draw a mesh. */
  compileFor(material: Material, mesh: Mesh): void {
    for (const [pass, defines] of variantsOf(material, (input) => mesh.has(input)))
      this.compile(material.shaderName, 0, pass, defines);
  }

  resetCount(): void {
    this.library?.info.reset();
  }

  private paint(library: WebGLRenderer, scene: Scene3D, camera: Camera, width: number, height: number): void {
    const { list } = this;
    frameUniforms.u_ScreenSize.value.set(width, height);
    const { x, y, z, w } = camera.viewport;
    library.setViewport(x * width, (1 - y - w) * height, z * width, w * height);
    const lens = list.view.take(camera, (z * width) / (w * height));
    takeScene(scene);
    list.begin();
    const sky = camera.clearFlag === ClearFlag.Sky ? (camera.skyMaterial ?? scene.skyMaterial) : null;
    if (sky) this.skyBox.collect(list, sky);
    const begun = performance.now();
    list.gather(scene.drawables);
    this.viewCost = performance.now() - begun;
    this.clear(library, camera, sky !== null);
    const drawn = list.finish();
    let from = 0;
    // Copies the canvas for refracting materials. In a scene drawn into a texture, they show the last copy.
    if (camera.grabs && !library.getRenderTarget()) {
      while (from < drawn.length && drawn[from].queue < SEE_THROUGH) from++;
      this.render(library, lens, drawn, 0, from);
      camera.grabs.take(library, width, height);
    }
    this.render(library, lens, drawn, from, drawn.length);
  }

  private render(
    library: WebGLRenderer,
    lens: Lens,
    drawn: readonly Drawn[],
    from: number,
    to: number,
  ): void {
    const { children } = this.stage;
    children.length = 0;
    for (let i = from; i < to; i++) for (const pass of drawn[i].passes) children.push(pass);
    library.render(this.stage, lens);
  }

  private clear(library: WebGLRenderer, camera: Camera, hasSky: boolean): void {
    const { x, y, z, w } = camera.clearColor;
    // The canvas has no alpha channel, so its clear colour is always opaque.
    library.setClearColor(this.clearColor.setRGB(x, y, z), library.getRenderTarget() ? w : 1);
    library.clear(camera.clearFlag !== ClearFlag.DepthOnly && !hasSky, true, true);
  }
}
