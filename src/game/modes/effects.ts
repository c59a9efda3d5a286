import type { Vec3, Vec4 } from '../../engine';
import * as W from '../../framework';
import { type Node3D, ParticleEmitter } from '../../scene3d';
import { MyS3D } from '../shared/my-s3d';

/** Frames after which an effect goes back to its pool. */
const FRAMES = 240;

interface Look {
  size?: number;
  /** In the place of its own. */
  color?: Vec4 | null;
  /** Degrees; without them it stands as it was made. */
  turn?: readonly number[];
  /** Takes it along. */
  parent?: Node3D;
}

/** Shows an effect at a place of the world, or of the node that takes it along. It goes back to its pool by itself. */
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
