import { ShaderSources } from '../../shaders/shader-sources';
import { BPEdgeLightShader, BPOutLineShader, BPShader } from './lit-shaders';
import { ShTA0, TrailShader, TrailSmokeShader } from './trail-shaders';

export { BPEdgeLightShader, BPOutLineShader, BPShader, ShTA0, TrailShader, TrailSmokeShader };

/** Material files use the short name (`sN`), the boot data the class name (`n`). */
for (const type of [BPShader, BPOutLineShader, BPEdgeLightShader, TrailShader, TrailSmokeShader, ShTA0]) {
  ShaderSources.classes.set(type.n, type);
  ShaderSources.classes.set(type.sN, type);
}
