import { Quat, Vec3, type Xyz, type Xyzw } from '../../engine';
import { type Node3D, Scene3D } from '../../scene3d';

/** Value of a vector: one number for all components, a list, or an object with some of the components. */
export type Spread = number | readonly number[] | Partial<Xyz>;

/**
 * Position (p), scale (s) and rotation as Euler angles in degrees (e) or quaternion (q), local (l) or world (w): `lp`
 * is the local position. Local values win over world values, angles over quaternions.
 */
export interface Placement {
  lp?: Spread;
  wp?: Spread;
  ls?: Spread;
  ws?: Spread;
  le?: Spread;
  we?: Spread;
  lq?: Xyzw | readonly number[];
  wq?: Xyzw | readonly number[];
}

export type VectorMember =
  'localPosition' | 'position' | 'localScale' | 'scale' | 'localRotationEuler' | 'rotationEuler';
export type TurnMember = 'localRotation' | 'rotation';

const vector = new Vec3();
const turn = new Quat();

export function setVector(node: Node3D, member: VectorMember, value: Spread): void {
  node.transform[member].cloneTo(vector);
  node.transform[member] = Vec3.from(value, vector);
}

export function setTurn(node: Node3D, member: TurnMember, value: Xyzw | readonly number[]): void {
  if ('length' in value) turn.fromArray(value);
  else turn.setValue(value.x, value.y, value.z, value.w);
  node.transform[member] = turn;
}

export function place(node: Node3D, { lp, wp, ls, ws, le, we, lq, wq }: Placement): void {
  if (lp !== undefined) setVector(node, 'localPosition', lp);
  else if (wp !== undefined) setVector(node, 'position', wp);
  if (ls !== undefined) setVector(node, 'localScale', ls);
  else if (ws !== undefined) setVector(node, 'scale', ws);
  if (le !== undefined) setVector(node, 'localRotationEuler', le);
  else if (we !== undefined) setVector(node, 'rotationEuler', we);
  else if (lq) setTurn(node, 'localRotation', lq);
  else if (wq) setTurn(node, 'rotation', wq);
}

/**
 * Adds a child and places it by `values`. Without `values`, the child gets the parent's position, rotation and scale,
 * but keeps its world scale if the parent is a scene or has a scale of about 1.
 */
export function addChild(parent: Node3D, child: Node3D, values: Placement | null = null): void {
  if (values) {
    parent.addChild(child);
    place(child, values);
    return;
  }
  const size = child.transform.scale.clone();
  parent.addChild(child);
  child.transform.localPosition = Vec3.Z;
  child.transform.localRotationEuler = Vec3.Z;
  const parentSize = parent.transform.scale.x;
  if (parent instanceof Scene3D || (parentSize > 0.9 && parentSize < 1.1)) child.transform.scale = size;
  else child.transform.localScale = Vec3.ONE;
}
