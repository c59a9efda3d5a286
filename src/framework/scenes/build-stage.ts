import type { DisplayNode } from '../../display';
import { loader, Quat, Vec4 } from '../../engine';
import { Camera, ClearFlag, DirectionalLight } from '../../scene3d';
import { place } from '../nodes/placing';
import { InstancePools } from '../pools/instance-pools';
import { FrameworkScene } from './framework-scene';
import type { SpaceStage, StageRecord } from './space-stage';
import { dressStage } from './stage-look';
import { StagePicture } from './stage-picture';

const CAMERA_NAME = 'Main Camera';
const LIGHT_NAME = 'Directional Light';
const LIGHT_TURN = new Quat(-0.0131, 0.8809, 0.4326, 0.1913);

/** Puts a 3D scene on a stage, set up by `record`. Returns false and changes nothing if the scene isn't loaded yet. */
export function buildStage(stage: SpaceStage, record: StageRecord, parent: DisplayNode | null): boolean {
  const { rid, surl, ct, cm, cms = false, ud, z } = record;
  const isNew = rid === undefined && surl === undefined;
  const scene = isNew
    ? new FrameworkScene()
    : surl === undefined
      ? InstancePools.getReady({ id: rid! })
      : loader.get(surl);
  if (!(scene instanceof FrameworkScene)) return false;
  if (isNew) furnish(scene);
  if (stage.scene3D) stage.hide();
  const camera = scene.getChildByName(CAMERA_NAME) as Camera;
  const dl = scene.getChildByName(LIGHT_NAME) as DirectionalLight;
  Object.assign(stage, { scene3D: scene, camera, dl, parent, ud, order: z ?? -1, ownsScene: isNew });
  dressStage(stage, record);
  if (ct) place(camera, ct);
  if (cm) {
    camera.clearFlag = ClearFlag.Color;
    camera.clearColor = new Vec4(0, 0, 0, 0);
    stage.picture = new StagePicture(cm, cms);
  }
  return true;
}

/** Adds a camera and a directional light to a new scene. Scenes from files have both already. */
function furnish(scene: FrameworkScene): void {
  const camera = new Camera();
  camera.name = CAMERA_NAME;
  camera.near = 0.1;
  camera.far = 100;
  scene.addChild(camera);
  const light = new DirectionalLight();
  light.name = LIGHT_NAME;
  light.transform.localRotation = LIGHT_TURN;
  scene.addChild(light);
}
