import { ShaderSources } from '../../shaders/shader-sources';
import { BPEdgeLightShader, BPOutLineShader, BPShader } from './lit-shaders';
import { ShTA0, TrailShader, TrailSmokeShader } from './trail-shaders';

export { BPEdgeLightShader, BPOutLineShader, BPShader, ShTA0, TrailShader, TrailSmokeShader };

/** Material files name the short type, the boot list the class. */
for (const type of [BPShader, BPOutLineShader, BPEdgeLightShader, TrailShader, TrailSmokeShader, ShTA0]) {
  ShaderSources.classes.set(type.n, type);
  ShaderSources.classes.set(type.sN, type);
}
