import { ShaderSources } from '../../shaders/shader-sources';
import { UnlitAnim } from './unlit-anim';
import { UnlitText } from './unlit-text';

export { UnlitAnim, UnlitText };

for (const type of [UnlitAnim, UnlitText]) ShaderSources.classes.set(type.n, type);
