import type { ComponentRecord, NodeRecord, Quadruple, Triple } from '../../scene3d';
import { node } from '../kit/tree';

/** A virtual camera; its place in the list is the number by which the modes switch to it. */
export interface Shot {
  at: Triple;
  rotation: Quadruple;
  near: number;
  /** Half the height of an orthographic view. */
  halfHeight?: number;
  /** Keeps its distance from what it follows; without it the camera stands still. */
  follows?: Following;
  /** Could look at a target; none is ever set. */
  aims?: boolean;
}

interface Following {
  /** From the target to the point in the middle of the picture. */
  offset: [y: number, z: number];
  distance: number;
  /** Every move of the target is shown at once. */
  stiff?: boolean;
}

export function virtualCamera(shot: Shot, index: number): NodeRecord {
  const camera = {
    type: 'CiVC',
    m_Priority: 10,
    m_StandbyUpdate: 2,
    m_Lens: {
      FieldOfView: 60,
      OrthographicSize: shot.halfHeight ?? 10,
      NearClipPlane: shot.near,
      FarClipPlane: 1000,
      Dutch: 0,
    },
  };
  const stages: ComponentRecord[] = [{ type: 'CiPi' }];
  if (shot.aims) stages.push({ type: 'CiCo' });
  if (shot.follows) stages.push(framing(shot.follows));
  return node(`CM vcam${index + 1}`, { at: shot.at, rotation: shot.rotation, components: [camera] }, [
    node('cm', { components: stages }),
  ]);
}

function framing({ offset: [y, z], distance, stiff }: Following): ComponentRecord {
  const stage = { type: 'CiFT', m_TrackedObjectOffset: { x: 0, y, z }, m_CameraDistance: distance };
  if (!stiff) return stage;
  const still = { m_XDamping: 0, m_YDamping: 0, m_ZDamping: 0, m_SoftZoneWidth: 0, m_SoftZoneHeight: 0 };
  return { ...stage, ...still } as ComponentRecord;
}
