import { expect, test } from 'vitest';
import { isRunning } from '../../tools/play/player';
import { TowerPlayer } from '../../tools/play/tower-player';
import { closeGame, openReadyGame } from './ready-game';

test("a mode that is replaced while it is still being built doesn't disturb the next one", async () => {
  const { game, player } = await openReadyGame();
  await game.page.evaluate(() => {
    UI.root.children[0].dispose();
    for (const scene of ['GameScene.scene', 'TowerScene.scene']) W.S2D.oS(scene, { clo: true });
  });
  await player.as(TowerPlayer).until(isRunning);
  await closeGame(game);
});

test('the last frame of a level stays visible until the next level is built', async () => {
  const { game } = await openReadyGame();
  const standing = await game.page.evaluate(async () => {
    const home = Game.MyS3D.g!;
    const context = Display.graphicsContext()!;
    const { clear } = context;
    /** For each drawn frame: was the crowd there? */
    const standing: boolean[] = [];
    context.clear = (mask) => {
      standing.push(home.role !== null);
      clear.call(context, mask);
    };
    Engine.frame.drawing = true;
    home.gameReset();
    for (let i = 0; i < 20; i++) {
      playFrames(1);
      await new Promise((next) => setTimeout(next));
    }
    return standing;
  });
  expect(new Set(standing)).toEqual(new Set([true]));
  await closeGame(game);
});

test('a second 3D scene can be shown in an image and removed; dense fog hides distant objects', async () => {
  const { game } = await openReadyGame();
  const seen = await game.page.evaluate(() => {
    /** Draws the screen. Returns red, green and blue at a point given in stage units. */
    const look = (x: number, y: number) => {
      Engine.frame.drawing = true;
      playFrames(2);
      Engine.frame.drawing = false;
      const small = document.createElement('canvas');
      [small.width, small.height] = [Display.stage.width, Math.round(Display.stage.height)];
      const context = small.getContext('2d')!;
      context.drawImage(document.querySelector('canvas')!, 0, 0, small.width, small.height);
      return [...context.getImageData(x, y, 1, 1).data.slice(0, 3)];
    };
    const image = Display.stage.addChild(new Display.ImageNode());
    image.setSize(100, 100);
    image.y = 500;
    const before = look(50, 560);
    const mini = W.S3D.bu({ cm: image, ct: { lp: [0, 0, 3] } }, 'mini')!;
    const corners = [-1, 1, 0].map((x, i) => ({ x, y: i === 2 ? 1 : -1, z: 0 }));
    const renderer = new Space3D.Node3D().addComponent(Space3D.MeshRenderer);
    renderer.mesh = W.MeshUtil.FromPoints({}, corners, [[0, 1, 2]]);
    renderer.sharedMaterials = [Space3D.PlainMaterial.of('Unlit')];
    renderer.material!.setVector('albedoColor', [1, 0, 1, 1]);
    mini.add(renderer.owner as import('../../src/scene3d').Node3D);
    const during = look(50, 560);
    W.S3D.cleanTrust('mini');
    const after = look(50, 560);

    const { scene3D } = W.S3D.main!;
    scene3D.fogColor.setValue(1, 0, 0);
    const fogs = [1, 2, 3].map((mode) => {
      scene3D.fog_mode = mode;
      scene3D.fog_den = 1;
      return look(150, 780);
    });
    return { before, during, after, fogs };
  });
  expect(seen.during).toEqual([255, 0, 255]);
  expect(seen.after).toEqual(seen.before);
  expect(seen.fogs[0]).not.toEqual([255, 0, 0]);
  expect(seen.fogs.slice(1)).toEqual([
    [255, 0, 0],
    [255, 0, 0],
  ]);
  await closeGame(game);
});

test('a brush paints on a copy of a picture', async () => {
  const { game } = await openReadyGame();
  const pixels = await game.page.evaluate(() => {
    const paint = (size: number, color: string) => {
      const canvas = document.createElement('canvas');
      canvas.width = canvas.height = size;
      const context = canvas.getContext('2d')!;
      context.fillStyle = color;
      context.fillRect(0, 0, size, size);
      return Space3D.createTexture(canvas);
    };
    const target = paint(4, '#0000ff');
    target.generateMipmaps = false;
    const copy = W.DrawTexture2D.stamp(target, paint(2, '#ff0000'), 1, 1);
    const read = (texture: typeof copy) => {
      const { data } = (texture.image as HTMLCanvasElement).getContext('2d')!.getImageData(0, 0, 4, 4);
      return [data[0], data[2], data[12], data[14]];
    };
    // A brush that is edited after its first use must leave the new colour.
    const brush = W.DrawTexture2D.draw(paint(4, '#ffffff'), null, () => {});
    const redAfterStamp = () => read(W.DrawTexture2D.stamp(paint(4, '#0000ff'), brush, 2, 2))[0];
    const reds = [redAfterStamp()];
    W.DrawTexture2D.draw(brush, null, (data) => {
      for (let at = 0; at < data.length; at += 4) data[at] = 100;
    });
    reds.push(redAfterStamp());
    return [
      read(copy),
      read(target),
      W.DrawTexture2D.draw(copy, null, () => {}) === copy,
      copy.generateMipmaps,
      reds,
    ];
  });
  expect(pixels).toEqual([[255, 0, 0, 255], [0, 255, 0, 255], true, false, [255, 100]]);
  await closeGame(game);
});
