import { stage } from '../../display';
import { Matrix4 as Matrix, type Matrix4, Quat, Vec3, type Xy, type Xyzw } from '../../engine';
import { type Camera, type Node3D, View } from '../../scene3d';
import { StageManager } from '../scenes/stage-manager';
import {
  childIndex,
  eachChild,
  find,
  findAll,
  findComponentAbove,
  findFirstMesh,
  findParent,
} from './node-search';
import { playParticles, stopParticles } from './particles';
import {
  addChild,
  place,
  type Spread,
  setTurn,
  setVector,
  type TurnMember,
  type VectorMember,
} from './placing';
import {
  projectPoint,
  stageToWorld,
  stageToWorldFlat,
  worldToStage,
  worldToStageFlat,
} from './screen-points';
import {
  fromToRotation,
  inverseTransformDirection,
  inverseTransformPoint,
  lookAtZ,
  transformDirection,
  transformPoint,
} from './spaces';

const mainCamera = (): Camera => StageManager.main!.camera;

/** Node last changed by a setter such as `SetLP`. Setters called without a node change this one. */
let current: Node3D;

/** Finds and places 3D nodes, and converts positions between node, world and stage space. */
export class NodeTools {
  static readonly Find = find;
  static readonly FindChild = find;
  static readonly FindMul = findAll;
  static readonly FindAll = findAll;
  /** Calls the function for each descendant that has one of the names. */
  static EachMul(
    node: Node3D | null,
    names: string[],
    caller: unknown,
    fn: (found: Node3D) => void,
    contains = false,
  ): void {
    for (const found of findAll(node, names, contains)) fn.call(caller, found);
  }
  static readonly EachAll = NodeTools.EachMul;
  static readonly FindFirstOf = findFirstMesh;
  static readonly FindParent = findParent;
  static readonly FiPC = findComponentAbove;
  static readonly ChildIndex = childIndex;
  static FindOrSelf(node: Node3D, name?: string | null, contains = false): Node3D | null {
    return name ? find(node, name, contains) : node;
  }
  static readonly EachChild = eachChild;

  static readonly TransformPoint = transformPoint;
  static readonly InverseTransformPoint = inverseTransformPoint;
  static readonly TransformDirection = transformDirection;
  static readonly InverseTransformDirection = inverseTransformDirection;
  static WorldMatrix(node: Node3D, out: Matrix4): void {
    node.transform.worldMatrix.cloneTo(out);
  }
  static WorldToLocalMatrix(node: Node3D, out: Matrix4): void {
    Matrix.invert(node.transform.worldMatrix, out);
  }
  static readonly FromToRotation = fromToRotation;
  static readonly LookAtZ = lookAtZ;

  static CopyLocal(source: Node3D, target: Node3D): void {
    target.transform.copyLocal(source.transform);
  }
  static CopyRot(source: Node3D, target: Node3D): void {
    target.transform.rotation = source.transform.rotation;
  }
  static ResetLocal(node: Node3D): void {
    node.transform.localPosition = Vec3.Z;
    node.transform.localRotation = Quat.I;
    node.transform.localScale = Vec3.ONE;
  }
  /** Updates the node's world matrix now, if it is outdated. */
  static Refresh(node: Node3D): void {
    void node.transform.version;
  }
  static readonly PatchZCull = View.seeByDepth;
  static readonly addChild = addChild;
  static readonly SetTR = place;

  // Chained setters for position (P), Euler angles (E), scale (S) and rotation (Q), local (L) or world (W). If no node
  // is passed, they change the node of the previous call.
  static SetLP(value?: Spread | null, node?: Node3D): typeof NodeTools {
    return write('localPosition', value, node);
  }
  static SetWP(value?: Spread | null, node?: Node3D): typeof NodeTools {
    return write('position', value, node);
  }
  static SetLE(value?: Spread | null, node?: Node3D): typeof NodeTools {
    return write('localRotationEuler', value, node);
  }
  static SetWE(value?: Spread | null, node?: Node3D): typeof NodeTools {
    return write('rotationEuler', value, node);
  }
  static SetLS(value?: Spread | null, node?: Node3D): typeof NodeTools {
    return write('localScale', value, node);
  }
  static SetWS(value?: Spread | null, node?: Node3D): typeof NodeTools {
    return write('scale', value, node);
  }
  static SetLQ(value?: Xyzw | readonly number[] | null, node?: Node3D): typeof NodeTools {
    return writeTurn('localRotation', value, node);
  }
  static SetWQ(value?: Xyzw | readonly number[] | null, node?: Node3D): typeof NodeTools {
    return writeTurn('rotation', value, node);
  }

  static readonly playParticle = playParticles;
  static readonly stopParticle = stopParticles;

  static readonly WorldToScreen2 = worldToStage;
  static readonly ProjectPoint = projectPoint;
  static readonly ScreenToWorld = stageToWorld;
  static W2ScO(world: Vec3, out: Xy, camera = mainCamera()): void {
    worldToStageFlat(world, out, camera);
  }
  static ScreenToWorldOrtho(at: Xy, out: Vec3, plane = 0, camera = mainCamera()): void {
    stageToWorldFlat(at, out, plane, camera);
  }
  static PointerToWorldOrtho(out: Vec3, camera = mainCamera()): void {
    stageToWorldFlat({ x: stage.mouseX, y: stage.mouseY }, out, 0, camera);
  }
}

function write(member: VectorMember, value: Spread | null | undefined, node = current): typeof NodeTools {
  current = node;
  if (value !== undefined && value !== null) setVector(node, member, value);
  return NodeTools;
}

function writeTurn(
  member: TurnMember,
  value: Xyzw | readonly number[] | null | undefined,
  node = current,
): typeof NodeTools {
  current = node;
  if (value) setTurn(node, member, value);
  return NodeTools;
}
