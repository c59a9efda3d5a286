// Exports the camera rig under the short names that game code and scene files use.
import './component-types';

export { BlendDefinition } from './blend/blend-definition';
export { CameraBlend } from './blend/camera-blend';
export { CameraBrain as CiBr } from './brain/camera-brain';
export { RigCore as CiC } from './core/rig-core';
export { RotationGeometry as UQEs } from './geometry/rotation-geometry';
export { VectorGeometry as UVEs } from './geometry/vector-geometry';
export { Composer as CiCo } from './stages/composer';
export { FramingTransposer as CiFT } from './stages/framing-transposer';
export { LockOn as CiLockOn } from './stages/lock-on';
export { LookOn as CiLookOn } from './stages/look-on';
export { SameAsTarget as CiSFT } from './stages/same-as-target';
export { Shoulder as CiShoulder } from './stages/shoulder';
export { CameraLens } from './state/camera-lens';
export { CameraState } from './state/camera-state';
export { TargetGroup } from './targets/target-group';
export { TargetPoseCache } from './targets/target-pose-cache';
export { CameraExtension as CiExB } from './virtual-camera/camera-extension';
export { PipelineMarker as CiPi } from './virtual-camera/pipeline-marker';
export { StageComponent as CiCoB } from './virtual-camera/stage-component';
export { VirtualCamera as CiVC } from './virtual-camera/virtual-camera';
export { VirtualCameraBase as CiVCB } from './virtual-camera/virtual-camera-base';
