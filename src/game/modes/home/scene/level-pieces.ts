import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { MyS3D } from '../../../shared/my-s3d';
import { FinishScript } from '../arena/finish-script';
import { SPDockScript } from '../arena/sp-dock-script';
import { MapScript } from '../track/map-script';
import { FIXED_PIECES } from './home-content';
import type { HomeSceneUI } from './home-scene-ui';

function showOnly(parent: Node3D | null, index: number): void {
  parent?.children.forEach((child, i) => {
    child.active = i === index;
  });
}

/** Builds the ground around the track. */
export function buildBackdrop(home: HomeSceneUI): void {
  home.build.G(FIXED_PIECES.backdrop, (backdrop) => {
    if (!backdrop) return;
    MyS3D.main?.scene3D.addChild(backdrop);
    showOnly(backdrop, home.drame_Temp.gr);
  });
}

/**
 * Builds the track. Resolves once the empty track is in the scene; `done` is called later, when its gates, obstacles
 * and enemies are in place.
 */
export async function buildTrack(home: HomeSceneUI, done: () => void): Promise<void> {
  const map = await home.build.g(home.drame_Temp.rid);
  if (!map) return;
  MyS3D.main?.scene3D.addChild(map);
  const track = W.Comp.auto(map, MapScript, true);
  home.map = map;
  home.map_sc = track;
  track.initMap(() => {
    track.addFinish((arena) => {
      if (arena) furnishArena(home, arena);
      track.addEnemy(done);
    });
  });
}

/** Sets up the finish area. The docks are created first, since soldiers are placed on them. */
function furnishArena(home: HomeSceneUI, arena: Node3D): void {
  home.finish = arena;
  home.spdock_scr = W.Comp.auto(arena, SPDockScript, true);
  showOnly(arena.getChildByName('env'), home.drame_Temp.fin);
  home.finish_sc = W.Comp.auto(arena, FinishScript, true);
  home.finish_sc.addEnemy();
  home.addInitCell();
}
