/**
 * Fields whose values are hidden in the log, because they identify the player or give access to his account. `code`
 * isn't among them: errors store their error code in it.
 */
const SECRET = new Set(['token', 'openid', 'encrypteddata', 'iv', 'authcode', 'imei']);
const HIDDEN = '[hidden]';

/** Copies an object, including fields such as `message` and `stack`, which a plain copy of an error would lose. */
export function describe(value: object): Record<string, unknown> {
  const { message, name, stack, code, fileName, lineNumber } = value as Record<string, unknown>;
  return { message, name, stack, code, fileName, lineNumber, ...value };
}

/** Converts a value to text for the log. Leaves out the values of tokens and other secret fields. */
export function toLogText(value: unknown): string {
  if (typeof value !== 'object' || value === null) return String(value);
  const met = new WeakSet([value]);
  const write = (key: string, member: unknown): unknown => {
    if (SECRET.has(key.toLowerCase())) return HIDDEN;
    if (typeof member === 'function') return `[function:${member.name}]`;
    if (typeof member === 'symbol' || typeof member === 'bigint') return String(member);
    if (typeof member !== 'object' || member === null) return member;
    if (met.has(member)) return '[Circular]';
    met.add(member);
    return member instanceof Error ? describe(member) : member;
  };
  try {
    return JSON.stringify(describe(value), write);
  } catch {
    // Logging must never throw.
    return '[unreadable]';
  }
}
