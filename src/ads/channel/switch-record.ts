import type { Switches } from '../settings/switches';

/** One remote switch, as sent by the server. */
interface SwitchEvent {
  eventId?: unknown;
  eventSwitch?: unknown;
  eventValue?: unknown;
}

interface CustomSwitchData {
  customEvents?: unknown;
}

/** Parses JSON text; returns anything else as it is. Throws on invalid JSON. */
export function parseIfText(data: unknown): unknown {
  return typeof data === 'string' ? JSON.parse(data) : data;
}

/**
 * Returns the switch data in a server's reply: its `value` if there is one, otherwise the reply itself. Both may be
 * JSON text. Throws on invalid JSON.
 */
export function unwrapSwitchRecord(data: unknown): CustomSwitchData | null {
  const reply = parseIfText(data) as { value?: unknown } | null;
  return (reply?.value ? parseIfText(reply.value) : reply) as CustomSwitchData | null;
}

export function toSwitchState(value: unknown): 0 | 1 {
  return value === true || value === 'true' || value === 1 || value === '1' ? 1 : 0;
}

/**
 * Converts a switch's value: numbers and flags written as text become numbers, JSON is parsed, other text stays. Empty
 * values become 0.
 */
export function parseEventValue(value: unknown): unknown {
  if (value === null || value === undefined || value === '') return 0;
  if (typeof value === 'boolean') return Number(value);
  if (typeof value !== 'string') return value;
  if (value === 'true') return 1;
  if (value === 'false') return 0;
  const number = Number(value);
  if (!Number.isNaN(number)) return number;
  try {
    return JSON.parse(value);
  } catch {
    return value;
  }
}

/** Writes the switches in `record` to `target`. Skips names that would overwrite a function of `target`. */
export function writeSwitches(record: CustomSwitchData | null, target: typeof Switches): void {
  const events = record?.customEvents;
  if (!Array.isArray(events) || events.length === 0) return;
  for (const event of events as (SwitchEvent | null)[]) {
    const name = event?.eventId;
    if (!event || typeof name !== 'string') continue;
    const names = [`${name}_switch`, `${name}_value`, name];
    if (!name || !names.every((each) => target.isSwitchName(each))) continue;
    const values = [toSwitchState(event.eventSwitch), event.eventValue, parseEventValue(event.eventValue)];
    names.forEach((each, index) => {
      Reflect.set(target, each, values[index]);
    });
  }
  target.refreshSwitch();
}
