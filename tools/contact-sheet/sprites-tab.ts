import { Vec3, Vec4 } from '../../src/engine';
import { Sh, UnlitAnim, UnlitText } from '../../src/framework';
import { createTexture, SpriteLayer, type Texture } from '../../src/scene3d';
import { Studio } from './studio';
import { entry, stripOf, type Tab } from './tab';

const FRAMES = 8;
const STEP = 0.12;

/** Shows both kinds of sprites as strips of frames: spinning coins that fly to a target, and rising numbers. */
export const spritesTab: Tab = {
  name: 'sprites',
  async show(area, query) {
    const size = Number(query.get('size') ?? 180);
    const studio = new Studio();
    await new Promise<void>((done) => Sh.loadSources(null, done));
    studio.look(new Vec3(0, 2, 9), new Vec3(0, 1, 0), 36);
    entry(area, 'UnlitAnim', strip(studio, size, flyCoins(studio)));
    studio.camera.getComponent(SpriteLayer)?.destroy();
    entry(area, 'UnlitText', strip(studio, size, raiseNumbers(studio)));
  },
};

const strip = (studio: Studio, size: number, each: (frame: number) => void): HTMLCanvasElement =>
  stripOf(FRAMES, size, size, (frame) => {
    studio.scene.time += STEP;
    each(frame);
    studio.scene.runAnimators(STEP);
    return studio.picture(size, size);
  });

function flyCoins(studio: Studio): (frame: number) => void {
  UnlitAnim.init();
  const coins = new UnlitAnim();
  coins.init(studio.camera);
  coins._MainTex = spinningCoin();
  Object.assign(coins, { _MoveTarget: new Vec4(2.5, 3, 0, 0), _IsMove: true, _ArcH: 1, _Tween: 2 });
  // Template for an animation that loops through eight pictures, which lie side by side in the texture.
  coins.templates = [[0, 0.8, 1 / 8, 1, 0, 0, 1, 1, 1, 1, 8081, 0.8, 0.6]];
  const ids: number[] = [];
  const places = Array.from(
    { length: 24 },
    (_, i) => new Vec4((i % 6) * 0.8 - 2.4, Math.floor(i / 6) * 0.7 - 0.5, 0, 0),
  );
  coins.gs(places, ids);
  return (frame) => {
    for (const id of ids.splice(0, frame > 0 ? 4 : 0)) coins.playMove(id);
  };
}

function raiseNumbers(studio: Studio): (frame: number) => void {
  UnlitText.init();
  const numbers = new UnlitText();
  numbers.init(studio.camera);
  numbers._MainTex = digits();
  numbers._GlyphUVTable = Array.from({ length: 10 }, (_, i) => [0.1, 1, i * 0.1, 0]).flat();
  numbers._GlyphAdvTable = Array.from({ length: 10 }, () => 0.62);
  Object.assign(numbers, {
    _IsMove: true,
    _IsScale: true,
    _MTEndWOffset: new Vec4(0, 1.2, 0, 0),
    _IsSTYoYo: 1,
    _STDuan: 0.4,
  });
  numbers.templates = [[0, 0.9, 1, 1, 0, 0, 1, 0.8, 0.2, 1, 0, 0]];
  return (frame) => {
    const text = String(frame * 125 + 100);
    if (frame % 2 === 0) {
      for (const [i, digit] of [...text].entries()) {
        numbers.g(0, (frame % 4) * 1.2 - 1.6, 0.4, 0, Number(digit), (i - (text.length - 1) / 2) * 0.62);
      }
    }
  };
}

function paint(width: number, height: number, draw: (context: CanvasRenderingContext2D) => void): Texture {
  const canvas = document.createElement('canvas');
  canvas.width = width;
  canvas.height = height;
  draw(canvas.getContext('2d')!);
  return createTexture(canvas);
}

const spinningCoin = () =>
  paint(512, 64, (context) => {
    for (let i = 0; i < 8; i++) {
      const width = Math.max(4, Math.abs(Math.cos((i / 8) * Math.PI)) * 28);
      context.fillStyle = '#b8690c';
      context.beginPath();
      context.ellipse(i * 64 + 32, 32, width, 30, 0, 0, 7);
      context.fill();
      context.fillStyle = '#ffc928';
      context.beginPath();
      context.ellipse(i * 64 + 32, 32, width * 0.8, 25, 0, 0, 7);
      context.fill();
    }
  });

const digits = () =>
  paint(640, 96, (context) => {
    context.font = 'bold 92px sans-serif';
    context.textAlign = 'center';
    context.fillStyle = 'white';
    for (let i = 0; i < 10; i++) context.fillText(String(i), i * 64 + 32, 82);
  });
