/** Who the player is, and what opens his account. Not `code`: errors are told by it. */
const SECRET = new Set(['token', 'openid', 'encrypteddata', 'iv', 'authcode', 'imei']);
const HIDDEN = '[hidden]';

/** Errors keep the most telling fields where no listing finds them. */
export function describe(value: object): Record<string, unknown> {
  const { message, name, stack, code, fileName, lineNumber } = value as Record<string, unknown>;
  return { message, name, stack, code, fileName, lineNumber, ...value };
}

/** Any value as the text of a log entry. */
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
    // A log entry is never worth an error of its own.
    return '[unreadable]';
  }
}
