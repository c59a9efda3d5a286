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

/** The ground around the track. */
export function buildBackdrop(home: HomeSceneUI): void {
  home.build.G(FIXED_PIECES.backdrop, (backdrop) => {
    if (!backdrop) return;
    MyS3D.main?.scene3D.addChild(backdrop);
    showOnly(backdrop, home.drame_Temp.gr);
  });
}

/** Resolves when the track's marks are there; its pieces and `done` come when they can. */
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

/** The docks must stand before anybody can be put on them. */
function furnishArena(home: HomeSceneUI, arena: Node3D): void {
  home.finish = arena;
  home.spdock_scr = W.Comp.auto(arena, SPDockScript, true);
  showOnly(arena.getChildByName('env'), home.drame_Temp.fin);
  home.finish_sc = W.Comp.auto(arena, FinishScript, true);
  home.finish_sc.addEnemy();
  home.addInitCell();
}
