import { collisionSteps } from '../../../collision';
import { nodeTypes } from '../../../scene3d';
import { FrameworkScene } from '../../scenes/framework-scene';
import { TrailAlign } from '../../trails/trail-align';

/** Makes scene files create the framework's own scenes and trails, and colliders follow the scene's layer table. */
export function installSceneFiles(): void {
  nodeTypes.set('Scene3D', FrameworkScene);
  nodeTypes.set('TrailSprite3D', TrailAlign);

  const { enable } = collisionSteps;
  collisionSteps.enable = (collider) => {
    const { scene, layer } = collider.owner;
    if (scene instanceof FrameworkScene && scene.phy_cm) {
      // A layer that is missing in the scene's layer table collides with nothing.
      collider.collisionGroup = scene.phy_g?.[layer] ?? 0;
      collider.canCollideWith = scene.phy_m?.[layer] ?? 0;
    }
    enable(collider);
  };
}
