import type { Switches } from '../settings/switches';

/** One switch as the operators' console sends it. */
interface SwitchEvent {
  eventId?: unknown;
  eventSwitch?: unknown;
  eventValue?: unknown;
}

interface CustomSwitchData {
  customEvents?: unknown;
}

/** Replies come as records or as their JSON text. Throws on bad text. */
export function parseIfText(data: unknown): unknown {
  return typeof data === 'string' ? JSON.parse(data) : data;
}

/** The record arrives as it is or inside a reply's `value`, each time perhaps as JSON text. Throws on bad text. */
export function unwrapSwitchRecord(data: unknown): CustomSwitchData | null {
  const reply = parseIfText(data) as { value?: unknown } | null;
  return (reply?.value ? parseIfText(reply.value) : reply) as CustomSwitchData | null;
}

export function toSwitchState(value: unknown): 0 | 1 {
  return value === true || value === 'true' || value === 1 || value === '1' ? 1 : 0;
}

/** Numbers and flags written as text become numbers, JSON text what it holds; other text stays. */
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

/** Writes a record's switches in order; an entry whose names are no switch names is left out. */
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
