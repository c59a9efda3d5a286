import type { Vec3, Vec4 } from '../../engine';
import * as W from '../../framework';
import { type Node3D, ParticleEmitter } from '../../scene3d';
import { MyS3D } from '../shared/my-s3d';

/** Frames after which an effect goes back to its pool. */
export const EFFECT_FRAMES = 240;

/**
 * Shows an effect at a place of the world, in a colour of its own or another, or at a place of a node that takes it
 * along. It goes back to its pool by itself.
 */
export function playEffect(
  id: number,
  { x, y, z }: Vec3,
  size = 1,
  color: Vec4 | null = null,
  parent: Node3D | null = null,
): void {
  MyS3D.mode?.build.G(
    id,
    null,
    (effect) => {
      if (!effect || !MyS3D.main) return;
      W.TR3.addChild(parent ?? MyS3D.main.scene3D, effect, { lp: [x, y, z], ls: size });
      const emitter = effect.getComponent(ParticleEmitter);
      if (emitter) emitter.startColor = color;
      W.TR3.playParticle(effect);
    },
    EFFECT_FRAMES,
  );
}
