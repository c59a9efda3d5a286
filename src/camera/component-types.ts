import { classes } from '../engine';
import { CameraBrain } from './brain/camera-brain';
import { RigCore } from './core/rig-core';
import { Composer } from './stages/composer';
import { FramingTransposer } from './stages/framing-transposer';
import { LockOn } from './stages/lock-on';
import { LookOn } from './stages/look-on';
import { SameAsTarget } from './stages/same-as-target';
import { Shoulder } from './stages/shoulder';
import { PipelineMarker } from './virtual-camera/pipeline-marker';
import { VirtualCamera } from './virtual-camera/virtual-camera';

/** Component classes by their names in scene files. */
const componentTypes = {
  CiBr: CameraBrain,
  CiVC: VirtualCamera,
  CiPi: PipelineMarker,
  CiCo: Composer,
  CiFT: FramingTransposer,
  CiLockOn: LockOn,
  CiLookOn: LookOn,
  CiShoulder: Shoulder,
  CiSFT: SameAsTarget,
};

// Assigned here because `RigCore` can't import the components: they import it.
RigCore.__i = () => {
  for (const [name, type] of Object.entries(componentTypes)) classes.register(name, type);
};
