/**
 * A value's name in program texts. Bare names such as "texture" would hide words of the language, so they get a
 * prefix there; names that start with an underscore or "u_" stand as they are.
 */
export function programName(value: string): string {
  return value.startsWith('_') || value.startsWith('u_') ? value : `m_${value}`;
}
