import { ShaderSources } from '../../shaders/shader-sources';

/** Comments in the shader sources that mark the places where variants of a material insert code. */
type Mark = '@declare' | '@begin' | '@base' | '@end';

/** Inserts lines above a mark. */
export function putAt(program: string, mark: Mark, lines: string): string {
  const at = program.indexOf(`// ${mark}`);
  if (at < 0) throw new Error(`A program lacks the mark ${mark}`);
  return ShaderSources.INS(program, at, `${lines}\n`);
}

/** Makes a vertex shader output the height above the figure's foot as `v_Height`, in the figure's local units. */
export function withHeight(vertex: string): string {
  const line = 'v_Height = (v_Position.y - a_Row1.w) / length(vec3(a_Row0.y, a_Row1.y, a_Row2.y));';
  return putAt(putAt(vertex, '@declare', 'out float v_Height;'), '@end', line);
}
