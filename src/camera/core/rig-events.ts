import * as W from '../../framework';
import type { RigCamera } from '../blend/rig-camera';
import type { CameraBrain } from '../brain/camera-brain';

/** Tells listeners which brain did something. */
export class CameraBrainEvent extends W.Eve1<CameraBrain> {}

/** Tells listeners which camera became live, and which one was before. */
export class VcamActivatedEvent extends W.Eve2<RigCamera, RigCamera | null> {}
