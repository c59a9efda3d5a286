export { Matrix4 as M4, Quat, Tween, Vec2, Vec2MappingType, Vec3 } from '../../engine';
export { InitialTransform as TR3IV } from '../../scene3d';
export { Coroutine as CoN } from './coroutines/coroutine';
export { CoroutineRunner as Co } from './coroutines/coroutine-runner';
export { CoroutineScript as SCRU } from './coroutines/coroutine-script';
export {
  ContentWait as CoWaitLoad,
  GroupWait as CoWaitList,
  LoadWait as CoWait,
  ResourceWait as CoWaitCreate,
} from './coroutines/load-wait';
export { AnimationCurve as AniCu, type CurveKey } from './curves/animation-curve';
export { ClipProgress as AniSt } from './curves/clip-progress';
export {
  Delegate0 as Dg0,
  Delegate1 as Dg1,
  Delegate2 as Dg2,
  Delegate3 as Dg3,
  Delegate4 as Dg4,
} from './events/receiver-delegate';
export {
  Event0 as Eve0,
  Event1 as Eve1,
  Event2 as Eve2,
  Event3 as Eve3,
  Event4 as Eve4,
} from './events/typed-event';
export { TweenShortcuts as DTw } from './motion/tween-shortcuts';
export { ComponentTools as Comp } from './nodes/component-tools';
export { NodeTools as TR3, NodeTools as Transform3D } from './nodes/node-tools';
export { Colors as Color, ColorVec3 as V3C, ColorVec4 as V4C } from './numbers/colors';
export { Conversion } from './numbers/conversion';
export { LerpType } from './numbers/eased-lerp';
export { NumberBox as ref } from './numbers/number-box';
export { NumberMath as Mathf } from './numbers/number-math';
export { Random as Ran } from './numbers/random';
export { Rectangle as Rect } from './numbers/rectangle';
export { CollisionLayers as IPhy, type Ray } from './physics/collision-layers';
export { PhysicsKind as PhyType } from './physics/physics-kind';
export { RoadManager as MM } from './roads/road-manager';
export { BaseScript as BaseScript3D } from './scripts/base-script';
export { DriveMode as CompDM, RotationScript as RotationScript3D } from './scripts/rotation-script';
export { TouchStick as JsC } from './scripts/touch-stick';
export { Texts as Str } from './text/texts';
export { Times as Time } from './text/times';
