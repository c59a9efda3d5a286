import { beforeEach, expect, test } from 'vitest';
import { loader } from '../../engine';
import { PlainMaterial, type Texture } from '../../scene3d';
import { StageManager as S3D } from './stage-manager';
import { StageSlot } from './stage-slot';

const pictures = (name: string) => ({ name, isTexture: true }) as Texture;
const skyOf = (texture: Texture) => {
  const sky = PlainMaterial.of('SkyBox');
  sky.setTexture('textureCube', texture);
  return sky;
};

const own = pictures('own');
const foreign = pictures('foreign');

beforeEach(() => {
  S3D.cleanTrust(StageSlot.MAIN);
  const stage = S3D.bu({}, StageSlot.MAIN)!;
  stage.camera.skyMaterial = skyOf(own);
  stage.weight = 0.5;
  loader.put('foreign.lmat', skyOf(foreign));
});

test.each([
  ['its number', () => StageSlot.MAIN],
  ['its name', () => 'main'],
  ['its stage', () => S3D.main!],
  ['its scene', () => S3D.main!.scene3D],
  ['its camera', () => S3D.main!.camera],
])('sky and reflection of a stage can be accessed by %s', (_kind, target) => {
  const { scene3D: scene } = S3D.main!;
  const mirrored = () => [scene.reflection, scene.reflectionIntensity];
  expect(S3D.getSkyTexture(target())).toBe(own);
  S3D.setReflection('foreign.lmat', target(), 2);
  expect(mirrored()).toEqual([foreign, 2]);
  S3D.resetReflection(target(), true);
  expect(mirrored()).toEqual([own, 0.5]);
});

test('a slot can be given by name, and a reflection that isn’t from a sky is restored if there is no sky', () => {
  const { main } = S3D;
  expect([S3D.getStage('main'), S3D.getScene('main'), S3D.getStage('next')]).toEqual([
    main,
    main!.scene3D,
    null,
  ]);
  const usual = pictures('usual');
  main!.camera.skyMaterial = null;
  main!.scene3D.reflection = usual;
  S3D.resetReflection('main');
  expect(main!.scene3D.reflection).toBe(usual);
  S3D.setReflection('foreign.lmat', 'main');
  S3D.resetReflection('main');
  expect(main!.scene3D.reflection).toBe(usual);
});
