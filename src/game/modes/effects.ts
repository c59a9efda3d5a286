import type { Vec3, Vec4 } from '../../engine';
import * as W from '../../framework';
import { type Node3D, ParticleEmitter } from '../../scene3d';
import { MyS3D } from '../shared/my-s3d';

/** Frames until an effect returns to its pool. */
const FRAMES = 240;

interface Look {
  size?: number;
  /** Replaces the effect's own colour. */
  color?: Vec4 | null;
  /** Euler angles in degrees. */
  turn?: readonly number[];
  /** Node with which the effect moves; by default the scene. */
  parent?: Node3D;
}

/** Shows an effect at a world position, or relative to `parent` if given. The effect returns to its pool by itself. */
export function playEffect(
  id: number,
  { x, y, z }: Vec3,
  { size = 1, color = null, turn, parent }: Look = {},
): void {
  const show = (effect: Node3D | null) => {
    if (!effect || !MyS3D.main) return;
    W.TR3.addChild(parent ?? MyS3D.main.scene3D, effect, { lp: [x, y, z], le: turn, ls: size });
    const emitter = effect.getComponent(ParticleEmitter);
    if (emitter) emitter.startColor = color;
    W.TR3.playParticle(effect);
  };
  MyS3D.mode?.build.G(id, show, FRAMES);
}
