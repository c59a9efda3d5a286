import * as W from '../../framework';
import type { RigCamera } from '../blend/rig-camera';
import type { CameraBrain } from '../brain/camera-brain';

/** Event that passes its listeners the `CameraBrain` that fired it. */
export class CameraBrainEvent extends W.Eve1<CameraBrain> {}

/** Event for a change of the live camera: passes the new camera and the previous one. */
export class VcamActivatedEvent extends W.Eve2<RigCamera, RigCamera | null> {}
