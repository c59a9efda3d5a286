import { ShaderSources } from '../../shaders/shader-sources';

/** Places in the programs where variants put lines of their own. */
type Mark = '@declare' | '@begin' | '@base' | '@end';

/** The lines come before that of the mark. */
export function putAt(program: string, mark: Mark, lines: string): string {
  const at = program.indexOf(`// ${mark}`);
  if (at < 0) throw new Error(`A program lacks the mark ${mark}`);
  return ShaderSources.INS(program, at, `${lines}\n`);
}

/** Hands the height over the figure's own foot to the fragment program, in units of the figure. */
export function withHeight(vertex: string): string {
  const line = 'v_Height = (v_Position.y - a_Row1.w) / length(vec3(a_Row0.y, a_Row1.y, a_Row2.y));';
  return putAt(putAt(vertex, '@declare', 'out float v_Height;'), '@end', line);
}
