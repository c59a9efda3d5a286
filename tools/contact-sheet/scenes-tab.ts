import { resourcePath } from '../../src/content/registry';
import { STAGES } from '../../src/content/scenes/stages';
import { Vec3 } from '../../src/engine';
import type { Scene3D } from '../../src/scene3d';
import { dressStage } from './home-stage';
import { loadTree, Studio } from './studio';
import { entry, type Tab } from './tab';
import { takeShot } from './take-shot';

const THEMES = 3;

/**
 * Shows the scenes of the three modes through their own cameras, at phone size. Query parameters:
 * - `id`: resource id of the only scene to show
 * - `shot`: indices of the cameras to show, separated by commas
 * - `piece`: content files to add to the scene, separated by commas: `file`, or `file@x@y@z` with a position
 * - `z`: distance by which the cameras are moved ahead
 */
export const scenesTab: Tab = {
  name: 'scenes',
  async show(area, query) {
    const studio = new Studio();
    const id = Number(query.get('id') ?? 0);
    const pieces = query.get('piece')?.split(',') ?? [];
    const shown = query.get('shot')?.split(',').map(Number);
    for (const stage of STAGES) {
      if (id && stage.id !== id) continue;
      const scene = (await loadTree(resourcePath(stage.id))) as Scene3D;
      scene.running = true;
      for (const piece of pieces) {
        const [path, ...place] = piece.split('@');
        const tree = (await loadTree(path))?.clone();
        if (!tree) continue;
        const [x = 0, y = 0, ahead = 0] = place.map(Number);
        tree.transform.localPosition = new Vec3(x, y, ahead);
        scene.addChild(tree);
      }
      const themes = stage.id === 30000 ? THEMES : 1;
      for (let theme = 0; theme < themes; theme++) {
        if (themes > 1) await dressStage(scene, theme);
        stage.shots.forEach((shot, i) => {
          if (shown && !shown.includes(i)) return;
          const camera = takeShot(scene, shot, Number(query.get('z') ?? 0));
          entry(area, `${stage.name} ${i}, theme ${theme}`, studio.picture(360, 640, scene, camera));
        });
      }
    }
  },
};
