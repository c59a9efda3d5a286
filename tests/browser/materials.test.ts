import { afterAll, beforeAll, expect, test } from 'vitest';
import { GamePage } from '../../tools/play/game-page';

/** Helpers in the page: they draw balls in the middle of a small canvas. */
interface Stage {
  scene: import('../../src/scene3d').Scene3D;
  camera: import('../../src/scene3d').Camera;
  ball(
    material: object,
    size: number,
    at: [number, number, number],
    mesh?: import('../../src/scene3d').Mesh,
  ): import('../../src/scene3d').Node3D;
  /** Mesh of a ball with these sets of texture coordinates. */
  mesh(...places: ('uvs' | 'uvs1')[]): import('../../src/scene3d').Mesh;
  /** Texture of a single colour. */
  texture(color: string): import('../../src/scene3d').Texture;
  paint(red: number, green: number, blue: number): import('../../src/scene3d').Material;
  /** Counts the pixels of this colour. Without `color`, all pixels that differ from the background. */
  count(color?: [number, number, number]): number;
  /** Pixels of the canvas as a text, for comparisons. */
  picture(): string;
}
declare const stage: Stage;

let game: GamePage;

beforeAll(async () => {
  game = await GamePage.open();
  await game.page.goto(game.address);
  await game.page.waitForFunction(() => 'W' in window && W.Sh._spf && !!W.S3D.main, undefined, {
    timeout: 60_000,
  });
  await game.page.evaluate(() => {
    const canvas = document.createElement('canvas');
    canvas.width = canvas.height = 100;
    const options = { alpha: false, stencil: true, preserveDrawingBuffer: true };
    const context = canvas.getContext('webgl2', options) as WebGL2RenderingContext;
    const renderer = new Space3D.SpaceRenderer();
    renderer.start(canvas, context);
    const scene = new Space3D.Scene3D();
    const camera = scene.addChild(new Space3D.Camera()) as Stage['camera'];
    camera.transform.position = new Engine.Vec3(0, 0, 10);
    camera.fieldOfView = 30;
    const plain = makeBall([]);
    const made: Stage = {
      scene,
      camera,
      mesh: (...places) => makeBall(places),
      texture(color) {
        const picture = new OffscreenCanvas(1, 1);
        const paint = picture.getContext('2d')!;
        paint.fillStyle = color;
        paint.fillRect(0, 0, 1, 1);
        return Space3D.createTexture(picture);
      },
      ball(material, size, at, mesh = plain) {
        const node = scene.addChild(new Space3D.Node3D()) as import('../../src/scene3d').Node3D;
        const renderer = node.addComponent(Space3D.MeshRenderer);
        renderer.mesh = mesh;
        renderer.sharedMaterials = [material as never];
        node.transform.localScale = new Engine.Vec3(size);
        node.transform.localPosition = new Engine.Vec3(...at);
        return node;
      },
      paint(red, green, blue) {
        const material = Space3D.PlainMaterial.of('Unlit');
        material.albedoColor = new Engine.Vec4(red, green, blue, 1);
        return material;
      },
      count(color) {
        const pixels = draw();
        let found = 0;
        for (let i = 0; i < pixels.length; i += 4) {
          const isSame = (color ?? [0, 0, 0]).every((value, k) => Math.abs(pixels[i + k] - value * 255) < 12);
          if (isSame === (color !== undefined)) found++;
        }
        return found;
      },
      picture: () => draw().join(),
    };
    Object.assign(window, { stage: made });

    function draw() {
      renderer.draw(scene, camera, 100, 100);
      const pixels = new Uint8Array(40_000);
      context.readPixels(0, 0, 100, 100, context.RGBA, context.UNSIGNED_BYTE, pixels);
      return pixels;
    }

    function makeBall(places: ('uvs' | 'uvs1')[]) {
      const positions: number[] = [];
      const uvs: number[] = [];
      const indices: number[] = [];
      const [rings, sides] = [12, 20];
      for (let ring = 0; ring <= rings; ring++) {
        for (let side = 0; side <= sides; side++) {
          const [up, around] = [(ring / rings) * Math.PI, (side / sides) * 2 * Math.PI];
          positions.push(Math.sin(up) * Math.sin(around), -Math.cos(up), Math.sin(up) * Math.cos(around));
          uvs.push(side / sides, ring / rings);
          const at = ring * (sides + 1) + side;
          if (ring < rings && side < sides) {
            indices.push(at, at + 1, at + sides + 2, at, at + sides + 2, at + sides + 1);
          }
        }
      }
      const onPictures = Object.fromEntries(places.map((name) => [name, uvs]));
      const source = { name: 'ball', positions, normals: positions, indices, ...onPictures };
      return new Space3D.Mesh(Space3D.decodeMesh(Space3D.encodeMesh(source)));
    }
  });
}, 90_000);

afterAll(async () => {
  await game.close();
  expect(game.errors).toEqual([]);
});

test('every material class draws', async () => {
  const counts = await game.page.evaluate(() =>
    W.toonClasses.map((type) => {
      type.init();
      const material = new type();
      if (type.n === 'ToonSkyBox') {
        stage.scene.skyMaterial = material;
        stage.camera.clearFlag = 1;
      }
      const node = stage.ball(material, 1, [0, 0, 0]);
      const found = stage.count();
      node.destroy();
      stage.camera.clearFlag = 0;
      return [type.n, found > 100];
    }),
  );
  expect(counts.length).toBeGreaterThan(0);
  expect(counts.filter(([, isThere]) => !isThere)).toEqual([]);
});

test('all of many equal objects are drawn, even if there were few at first', async () => {
  const [few, many] = await game.page.evaluate(() => {
    const red = stage.paint(1, 0, 0);
    const row = (y: number) =>
      Array.from({ length: 10 }, (_, x) => stage.ball(red, 0.2, [(x - 4.5) / 2, (y - 4.5) / 2, 0]));
    const balls = row(0);
    const counts = [stage.count([1, 0, 0])];
    for (let y = 1; y < 10; y++) balls.push(...row(y));
    counts.push(stage.count([1, 0, 0]));
    for (const ball of balls) ball.destroy();
    return counts;
  });
  expect(many / few).toBeCloseTo(10, 0);
});

test('without a sky the canvas shows the clear colour, whatever its alpha', async () => {
  const found = await game.page.evaluate(() => {
    stage.camera.clearColor.setValue(0.2, 0.3, 0.5, 0);
    const pixels = stage.count([0.2, 0.3, 0.5]);
    stage.camera.clearColor.setValue(0, 0, 0, 1);
    return pixels;
  });
  expect(found).toBe(10_000);
});

test('an outline stays visible in front of objects that were added before or after the figure', async () => {
  const counts = await game.page.evaluate(() => {
    const edge: [number, number, number] = [0, 0, 1];
    const outlined = new W.ToonLite1O();
    Object.assign(outlined, { _OutlineColor: [...edge, 1], _OutlineWidth: 0.05 });
    const walls = () => stage.ball(stage.paint(0.5, 0.5, 0.5), 3, [0, 0, -6]);
    const figure = stage.ball(outlined, 1, [0, 0, 0]);
    const found = [stage.count(edge)];
    const wall = walls();
    found.push(stage.count(edge));
    figure.removeSelf();
    stage.scene.addChild(figure);
    found.push(stage.count(edge));
    figure.destroy();
    wall.destroy();
    return found;
  });
  expect(counts[0]).toBeGreaterThan(100);
  expect(counts).toEqual([counts[0], counts[0], counts[0]]);
});

test('only those parts of a figure that a wall hides are filled with a colour', async () => {
  const [whole, hidden, open] = await game.page.evaluate(() => {
    const fill: [number, number, number] = [1, 0, 1];
    const figure = new W.ToonLite1X();
    Object.assign(figure, { _OccFillColor: [...fill, 1], _OccFillShade: 0, _GlowColor: [0, 0, 0, 0] });
    Object.assign(figure, {
      _OccOutlineColor: [0, 1, 0, 1],
      _FlashColor: [0, 0, 0, 0],
      _BaseTint: [0, 0, 1, 0],
    });
    const node = stage.ball(figure, 1, [0, 0, 0]);
    const free = stage.count(fill);
    const wall = stage.ball(stage.paint(0.5, 0.5, 0.5), 3, [3, 0, 3.5]);
    const found = [free, stage.count(fill)];
    wall.destroy();
    found.push(stage.count());
    node.destroy();
    return found;
  });
  expect(whole).toBe(0);
  expect(hidden).toBeGreaterThan(open * 0.2);
  expect(hidden).toBeLessThan(open * 0.8);
});

test('refracting water shows what is behind it, not itself', async () => {
  const [before, through, again] = await game.page.evaluate(() => {
    const stone: [number, number, number] = [1, 0, 0];
    const water = new W.ToonWater2();
    Object.assign(water, {
      _RefrColor: [1, 1, 1, 1],
      _RefrDistort: 0,
      _Intensity: 0,
      _EdgeColor: [0, 0, 0, 0],
    });
    const sunk = stage.ball(stage.paint(...stone), 1, [0, 0, -3]);
    const surface = stage.ball(water, 1.5, [0, 0, 0]);
    const found = [stage.count(stone)];
    W.ToonWater2.camera = stage.camera;
    W.ToonWater2.actGrabPass(surface);
    found.push(stage.count(stone), stage.count(stone));
    sunk.destroy();
    surface.destroy();
    return found;
  });
  expect(before).toBe(0);
  expect(through).toBeGreaterThan(200);
  expect(again).toBe(through);
});

test('light and fog of lit materials can be switched off', async () => {
  const lit = await game.page.evaluate(() => {
    W.BPShader.init();
    const material = new W.BPShader();
    material.albedoColor = new Engine.Vec4(0.5, 0.5, 0.5, 1);
    Object.assign(stage.scene, { fog: true, fogStart: 0, fogRange: 1, fogColor: new Engine.Vec3(1, 0, 0) });
    stage.scene.ambientColor = new Engine.Vec3(0.5);
    const node = stage.ball(material, 1, [0, 0, 0]);
    const counts = { fog: stage.count([1, 0, 0]), light: 0, plain: 0 };
    material.set('u_FogEnable', false);
    counts.light = stage.count([0.25, 0.25, 0.25]);
    material.set('u_LightEnable', false);
    counts.plain = stage.count([0.5, 0.5, 0.5]);
    node.destroy();
    stage.scene.fog = false;
    return counts;
  });
  expect(lit.fog).toBeGreaterThan(500);
  expect([lit.light, lit.plain]).toEqual([lit.fog, lit.fog]);
});

test('lit materials can have a highlight, a glow and a normal map', async () => {
  const changes = await game.page.evaluate(() => {
    const sun = stage.scene.addChild(new Space3D.DirectionalLight());
    const changesOf = (material: import('../../src/scene3d').Material) => {
      const node = stage.ball(material, 1, [0, 0, 0], stage.mesh('uvs'));
      const plain = stage.picture();
      const changes: boolean[] = [];
      const look = () => changes.push(stage.picture() !== plain);
      for (const name of ['specularColor', 'emissionColor']) {
        material.setVector(name, [0.2, 0.2, 0.2, 1]);
        look();
        material.setVector(name, [0, 0, 0, 1]);
        look();
      }
      material.setTexture('normalTexture', stage.texture('rgb(220 128 200)'));
      look();
      material.setTexture('normalTexture', null);
      look();
      node.destroy();
      return changes;
    };
    const [lit, dark] = [Space3D.PlainMaterial.of('Lit'), new W.BPShader()];
    for (const material of [lit, dark]) material.albedoColor = new Engine.Vec4(0.3, 0.3, 0.3, 1);
    dark.set('u_LightEnable', false);
    const found = [changesOf(lit), changesOf(dark)];
    sun.destroy();
    return found;
  });
  expect(changes).toEqual([
    [true, false, true, false, true, false],
    [false, false, false, false, false, false],
  ]);
});

test("smooth surfaces have a highlight, which on metal has the metal's colour", async () => {
  const pictures = await game.page.evaluate(() => {
    const sun = stage.scene.addChild(new Space3D.DirectionalLight());
    const material = Space3D.PlainMaterial.of('Standard');
    material.albedoColor = new Engine.Vec4(0.6, 0.3, 0, 1);
    const node = stage.ball(material, 1, [0, 0, 0]);
    const found = [stage.picture()];
    for (const [smoothness, metallic] of [
      [0.6, 0],
      [0.6, 1],
      [0, 0],
    ]) {
      material.setNumber('smoothness', smoothness);
      material.setNumber('metallic', metallic);
      found.push(stage.picture());
    }
    node.destroy();
    sun.destroy();
    return found;
  });
  expect(new Set(pictures).size).toBe(3);
  expect(pictures[3]).toBe(pictures[0]);
});

test('a sky can be rotated about the vertical axis', async () => {
  const shown = await game.page.evaluate(() => {
    // Colours of the faces at +x, -x, +y, -y, +z and -z.
    const colors: [number, number, number][] = [
      [1, 0, 0],
      [0, 1, 0],
      [0, 0, 0],
      [0, 0, 0],
      [0, 0, 1],
      [1, 1, 0],
    ];
    const faces = colors.map((color) => {
      const picture = new OffscreenCanvas(16, 16);
      const paint = picture.getContext('2d')!;
      paint.fillStyle = `rgb(${color.map((value) => value * 255)})`;
      paint.fillRect(0, 0, 16, 16);
      return picture;
    });
    const sky = Space3D.PlainMaterial.of('SkyBox');
    sky.setTexture('textureCube', Space3D.createCubeTexture(faces));
    stage.scene.skyMaterial = sky;
    stage.camera.clearFlag = 1;
    const found = [0, 90, 180, 270].map((degrees) => {
      sky.setNumber('rotation', degrees);
      return colors.findIndex((color) => stage.count(color) === 10_000);
    });
    stage.camera.clearFlag = 0;
    return found;
  });
  expect(shown).toEqual([5, 0, 4, 1]);
});

test('baked light shows on a cut yarn figure if its mesh has texture coordinates for it', async () => {
  const changes = await game.page.evaluate(() =>
    [stage.mesh('uvs'), stage.mesh('uvs', 'uvs1')].map((mesh) => {
      const yarn = new W.ToonLite1Yarn();
      Object.assign(yarn, { _IsYarnCut: true, _YarnHeight: 0.2 });
      const node = stage.ball(yarn, 1, [0, 0, 0], mesh);
      const pictures = [stage.picture()];
      for (const light of [stage.texture('rgb(90 40 40)'), null]) {
        Object.assign(yarn, { _LightMap: light });
        pictures.push(stage.picture());
      }
      node.destroy();
      return pictures.map((picture) => picture !== pictures[0]);
    }),
  );
  expect(changes).toEqual([
    [false, false, false],
    [false, true, false],
  ]);
});

test('shaders can include every shared shader file', async () => {
  const red = await game.page.evaluate(() => {
    class Sample extends Space3D.Material {
      static n = 'Sample';
      static D = ['_IsDissolve'];
      static T = [];
      static V = [];
      static N = [];
      constructor() {
        super();
        W.MatBuilder.c(Sample, this, 2);
        this.setDefine('_IsDissolve', true);
      }
    }
    const passed = (way: string) => `${way} vec3 v_Position;\n${way} vec3 v_Normal;\n${way} vec2 v_Uv;\n`;
    const vertex = `#include "Figure.glsl"
      #include "_LightMapVS.glsl"
      #include "_Text.glsl"
      #include "_Tween.glsl"
      ${passed('out')}
      void main() {
        placeVertex(v_Position, v_Normal);
        placeLight();
        v_Uv = glyphPlace(0, a_Uv) * ease(0.0, glyphWidth(0));
      }`;
    const fragment = `#include "_Dissolve.glsl"
      #include "_Emission.glsl"
      #include "_Fog.glsl"
      #include "_LightMap.glsl"
      ${passed('in')}
      out vec4 color;
      void main() {
        vec3 light = bakedLight() * step(0.0, partLeft(v_Uv)) + ownGlow(v_Uv);
        color = vec4(addFog(light * vec3(1.0, 0.0, 0.0), v_Position), 1.0);
      }`;
    W.MatBuilder.i(Sample, [vertex, fragment]);
    const node = stage.ball(new Sample(), 1, [0, 0, 0]);
    const found = stage.count([1, 0, 0]);
    node.destroy();
    return found;
  });
  expect(red).toBeGreaterThan(500);
});

test('a depth-only mesh is invisible but hides what is behind it', async () => {
  const [before, after, shown] = await game.page.evaluate(() => {
    const behind = stage.ball(stage.paint(0, 1, 0), 1, [0, 0, -3]);
    const paint = stage.paint(1, 0, 0);
    paint.setState({ renderQueue: 1900 });
    const block = stage.ball(paint, 0.5, [0, 0, 0]);
    // Gives the block a mesh of its own: `addDepthOnly` changes a mesh wherever it is used, and all balls share one.
    const renderer = block.getComponent(Space3D.MeshRenderer)!;
    renderer.mesh = new Space3D.Mesh(renderer.mesh!.data);
    const found = [stage.count([0, 1, 0])];
    W.Mat.addDepthOnly(renderer.mesh.id);
    found.push(stage.count([0, 1, 0]), stage.count([1, 0, 0]));
    behind.destroy();
    block.destroy();
    return found;
  });
  expect(before).toBeGreaterThan(100);
  expect([after, shown]).toEqual([before, 0]);
});

test('sprites are drawn at their places and face the camera from any direction', async () => {
  const [front, side] = await game.page.evaluate(() => {
    W.UnlitAnim.init();
    const sprites = new W.UnlitAnim();
    sprites.init(stage.camera);
    const look = (red: number, green: number) => [0, 1, 1, 1, 0, 0, red, green, 0, 1, 11, 1, 1];
    sprites.templates = [look(1, 0), look(0, 1)];
    sprites.g(0, 1, 1, -1);
    sprites.g(1, -1, -1, 1);
    const counts = () => {
      stage.scene.runAnimators(0);
      return [stage.count([1, 0, 0]), stage.count([0, 1, 0])];
    };
    const found = [counts()];
    stage.camera.transform.position = new Engine.Vec3(-10, 0, 0);
    stage.camera.transform.lookAt(Engine.Vec3.Z, new Engine.Vec3(0, 1, 0));
    found.push(counts());
    sprites.reset();
    return found;
  });
  // Numbers of pixels covered by two sprites of 1 by 1 unit, about ten units from the camera. The second one is nearer.
  for (const [far, near] of [front, side]) {
    expect(far).toBeGreaterThan(200);
    expect(near).toBeGreaterThan(far * 1.2);
  }
});

test('compressed textures work on meshes and in the sky', async () => {
  const [mesh, sky] = await game.page.evaluate(() => {
    // A compressed block in which all pixels are red.
    const red = new Uint8Array([
      0xfc, 0xfd, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0xff, 0, 0, 0, 0, 0xff, 0xff,
    ]);
    const picture = new Engine.CompressedPicture(4, 4, 0x93b0, [red]);
    const paint = stage.paint(1, 1, 1);
    paint.setTexture('albedoTexture', Space3D.createTexture(picture));
    const node = stage.ball(paint, 1, [0, 0, 0]);
    const found = [stage.count([1, 0, 0])];
    node.destroy();
    stage.scene.skyMaterial = Space3D.PlainMaterial.of('SkyBox');
    stage.scene.skyMaterial.setTexture('textureCube', Space3D.createCubeTexture(Array(6).fill(picture)));
    stage.camera.clearFlag = 1;
    found.push(stage.count([1, 0, 0]));
    stage.camera.clearFlag = 0;
    return found;
  });
  expect(mesh).toBeGreaterThan(500);
  expect(sky).toBe(10_000);
});

test.each(['bitmaps', 'elements'])(
  'pictures in memory that are decoded to %s keep their colours and orientation, in 3D and 2D',
  async (kind) => {
    const found = await game.page.evaluate(async (kind) => {
      const { createImageBitmap } = window;
      // Simulates older browsers, which don't have this function.
      if (kind === 'elements') Object.assign(window, { createImageBitmap: undefined });
      const painted = document.createElement('canvas');
      painted.width = painted.height = 2;
      const context = painted.getContext('2d')!;
      for (const [i, color] of ['#ff0000', '#00ff0080', '#0000ff40', '#ffffff'].entries()) {
        context.fillStyle = color;
        context.fillRect(i % 2, i >> 1, 1, 1);
      }
      const bytes = await new Promise<Blob | null>((done) => painted.toBlob(done));
      const load = async (url: string, type: 'image' | 'texture', content: Blob) => {
        Engine.loader.preloaded.set(Engine.loader.formatURL(url), await content.arrayBuffer());
        return new Promise((done) => Engine.loader.load(url, done, undefined, type));
      };
      const texture = (await load(`${kind}3.png`, 'texture', bytes!)) as import('../../src/scene3d').Texture;
      const image = (await load(`${kind}2.png`, 'image', bytes!)) as ImageBitmap;
      const damaged = await new Promise((done) => Engine.pictureFromBytes(bytes!.slice(0, 20), false, done));
      Object.assign(window, { createImageBitmap });

      const onBall = (shown: typeof texture) => {
        const paint = stage.paint(1, 1, 1);
        paint.setTexture('albedoTexture', shown);
        const node = stage.ball(paint, 1, [0, 0, 0], stage.mesh('uvs'));
        const seen = stage.picture();
        node.destroy();
        return seen;
      };
      const white = document.createElement('canvas');
      white.getContext('2d')!.fillStyle = '#ffffff';
      white.getContext('2d')!.fillRect(0, 0, white.width, white.height);
      const onScreen = (shown: HTMLCanvasElement | ImageBitmap) => {
        const nodes = [white, shown].map((content) => {
          const node = Display.stage.addChild(new Display.ImageNode());
          node.order = 1000;
          node.picture = Display.pictureOf(content);
          node.setSize(100, 100);
          return node;
        });
        Engine.frame.step();
        const screen = document.createElement('canvas').getContext('2d')!;
        screen.drawImage(document.querySelector('canvas')!, 0, 0);
        for (const node of nodes) node.destroy();
        return screen.getImageData(0, 0, 40, 40).data.join();
      };
      let edited = '';
      W.DrawTexture2D.draw(texture, null, (data) => {
        edited = data.join();
      });
      return [
        texture.image instanceof ImageBitmap && image instanceof ImageBitmap,
        onBall(texture) === onBall(Space3D.createTexture(painted)),
        onScreen(image) === onScreen(painted),
        edited === context.getImageData(0, 0, 2, 2).data.join(),
        damaged,
      ];
    }, kind);
    expect(found).toEqual([kind === 'bitmaps', true, true, true, null]);
  },
);
