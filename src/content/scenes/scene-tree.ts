import type { ComponentRecord, NodeRecord } from '../../scene3d';
import { node, withProps } from '../kit/tree';
import { material } from '../materials';
import { layerTable } from './layers';
import { virtualCamera } from './shots';
import type { Stage } from './stages';

const SKY = 1;

/** Blends the main camera between virtual cameras. Each game mode replaces the default blend time. */
const brain = {
  type: 'CiBr',
  m_UpdateMethod: 2,
  m_BlendUpdateMethod: 1,
  m_DefaultBlend: { m_Style: 1, m_Time: 2 },
} as ComponentRecord;

export function sceneTree(
  path: string,
  { name, ambient, sun, sky, ground, camera, shots }: Stage,
): NodeRecord {
  const { at, rotation, ...lens } = camera;
  const eye = withProps(node('Main Camera', { tag: 'MainCamera', at, rotation, components: [brain] }), {
    ...lens,
    far: 1000,
    fieldOfView: 60,
    clearFlag: SKY,
    enableHDR: true,
    clearColor: [49 / 255, 77 / 255, 121 / 255, 0],
  });
  const light = withProps(node('Directional Light', { at: [0, 3, 0], rotation: sun }), {
    color: [1, 1, 1],
    intensity: 0.6,
  });
  const rig = node('CM', { rotation: [0, 0, 0, -1] }, shots.map(virtualCamera));
  const root = withProps(node(name, {}, [eye, light, rig]), {
    ambientColor: [ambient, ambient, ambient],
    plm: layerTable,
    ...(ground === undefined ? {} : { ground }),
  });
  return {
    ...(sky ? withProps(root, { sky: material(path, sky) }) : root),
    type: 'Scene3D',
    child: [{ ...eye, type: 'Camera' }, { ...light, type: 'DirectionLight' }, rig],
  };
}
