import type { ComponentRecord, NodeRecord, Quadruple, Triple } from '../../scene3d';
import { node } from '../kit/tree';

/** Settings of a virtual camera. A game mode selects one of its scene's virtual cameras by index. */
export interface Shot {
  at: Triple;
  rotation: Quadruple;
  near: number;
  /** Half the visible height, for orthographic cameras. */
  halfHeight?: number;
  /** Makes the camera follow a target at a fixed distance. By default, the camera doesn't move. */
  follows?: Following;
  /** Adds a component that turns the camera towards a target. It has no effect, as the game never sets one. */
  aims?: boolean;
}

interface Following {
  /** Offset from the target to the point that is kept in the middle of the screen. */
  offset: [y: number, z: number];
  distance: number;
  /** Follows the target without damping. */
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
