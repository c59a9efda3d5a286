/** Name of a material value in shader code. The prefix "m_" avoids clashes with GLSL names such as "texture". */
export function programName(value: string): string {
  return value.startsWith('_') || value.startsWith('u_') ? value : `m_${value}`;
}
