import { classes } from '../engine';
import { CharacterController, RigidBody, StaticCollider } from './collider';

export { type Cast, castAll, castNearest } from './casts';
export { CharacterController, Collider, RigidBody, StaticCollider } from './collider';
export { collisionSteps } from './collision-steps';
export { worldOf } from './collision-world';
export { Hit } from './hit';
export { BoxShape, type Shape, SphereShape } from './shapes';

classes.register('PhysicsCollider', StaticCollider);
classes.register('Rigidbody3D', RigidBody);
classes.register('CharacterController', CharacterController);
