import type { Vec3 } from '../../engine';
import * as W from '../../framework';
import { MyS3D } from '../shared/my-s3d';

/** Shows an effect at a place of the world; it goes back to its pool by itself. */
export function playEffect(id: number, { x, y, z }: Vec3, size = 1): void {
  MyS3D.mode?.build.G(id, null, (effect) => {
    if (!effect || !MyS3D.main) return;
    W.TR3.addChild(MyS3D.main.scene3D, effect, { lp: [x, y, z], ls: size });
    W.TR3.playParticle(effect);
  });
}
