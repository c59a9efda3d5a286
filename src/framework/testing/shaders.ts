import { group } from '../../content/shaders';
import { PlainMaterial } from '../../scene3d';
import { ShaderSources } from '../shaders/shader-sources';

/** Prepares the shaders of all materials in the order of the start-up: first the built-in ones, then the game's. */
export function readShaders(): void {
  ShaderSources.IS();
  PlainMaterial.of('Lit');
  group.build({ write: (_name: string, text: string) => ShaderSources._PoS(text) } as never);
}
