import { resolveIncludes } from './includes';
import { type LookValue, lookDefines } from './look-slots';
import type { ShaderPass, SubShader } from './shader';

export interface ProgramText {
  vertex: string;
  fragment: string;
}

const PRECISION = 'precision highp float;\nprecision highp int;\nprecision highp sampler2D;\n';

/** Vertex and fragment shader of a pass. Leaves out unused defines, so that more materials share a program. */
export function programText(
  subShader: SubShader,
  pass: ShaderPass,
  look: readonly LookValue[],
  defines: Iterable<string>,
): ProgramText {
  const vertex = resolveIncludes(pass.vertex);
  const fragment = resolveIncludes(pass.fragment);
  let head = '';
  for (const name of [...defines].sort()) {
    const read = new RegExp(`\\b${name}\\b`);
    if (!look.some((value) => value.name === name) && (read.test(vertex) || read.test(fragment)))
      head += `#define ${name}\n`;
  }
  let inputs = '';
  for (const [name, type] of Object.entries(subShader.attributes)) inputs += `in ${type} ${name};\n`;
  const lookInputs =
    look.length > 0 ? `flat in vec4 v_Look0;\nflat in vec4 v_Look1;\n${lookDefines(look)}` : '';
  return { vertex: PRECISION + head + inputs + vertex, fragment: PRECISION + head + lookInputs + fragment };
}
