import { afterEach, beforeEach, expect, it } from 'vitest';
import { Node3D } from '../../scene3d';
import type { CameraState } from '../state/camera-state';
import { TestScene } from '../testing/test-scenes';
import { CameraExtension } from './camera-extension';
import { Stage } from './stage-component';
import { VirtualCamera } from './virtual-camera';
import type { VirtualCameraBase } from './virtual-camera-base';

let stage: TestScene;
beforeEach(() => {
  stage = new TestScene('tower');
});
afterEach(() => stage.close());

class Frames {
  count = 0;
}

/** Raises the camera by 5, and counts the frames. */
class Lift extends CameraExtension {
  protected override PostPipelineStageCallback(
    camera: VirtualCameraBase,
    at: number,
    state: CameraState,
  ): void {
    if (at !== Stage.Body) return;
    state.RawPosition.y += 5;
    this.ExtraStateFor(Frames, camera).count++;
  }
  get counts(): object[] {
    return this.GetAllExtraStates();
  }
}

it('moves the camera while it is enabled, even if it was added before the camera', () => {
  const camera = stage.addShot();
  const lift = camera.owner.addComponent(Lift);
  const height = () => {
    stage.frame();
    return stage.place[1];
  };
  expect(height()).toBe(5);
  lift.enabled = false;
  expect(height()).toBe(0);
  lift.enabled = true;
  expect(height()).toBe(5);
  lift.destroy();
  expect(height()).toBe(0);

  const node = stage.scene.addChild(new Node3D());
  node.addComponent(Lift);
  node.addComponent(VirtualCamera);
  stage.frame();
  expect(height()).toBe(5);
});

it('also applies to child cameras, and drops its data for destroyed ones', () => {
  const manager = stage.addShot();
  const lift = manager.owner.addComponent(Lift);
  const managed = manager.owner.addChild(new Node3D()).addComponent(VirtualCamera);
  stage.frames(12);
  expect(managed.State.RawPosition.y).toBe(5);
  expect(lift.counts).toHaveLength(2);
  managed.owner.destroy();
  expect(lift.counts).toHaveLength(1);
});
