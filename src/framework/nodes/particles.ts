import { type Node3D, ParticleEmitter } from '../../scene3d';

function eachEmitter(node: Node3D, act: (emitter: ParticleEmitter) => void): void {
  for (const component of node.components) if (component instanceof ParticleEmitter) act(component);
  for (const child of node.children) eachEmitter(child, act);
}

/** Restarts the particle emitters of a node and all its descendants. */
export function playParticles(node: Node3D): void {
  eachEmitter(node, (emitter) => emitter.play());
}

export function stopParticles(node: Node3D): void {
  eachEmitter(node, (emitter) => emitter.stop());
}
