import { unwrapSwitchRecord } from '../channel/switch-record';
import type { Switches } from '../settings/switches';
import type { CustomiseEntry } from './server-platform';

/** Part of a switch's name that marks its value as JSON text. */
const RECORD_MARK = '_obj';
const SHELL_GATE = /^AD_(\d|10)$/;

/** Converts a switch's value as sent by the server; undefined if it is invalid. */
function toSwitchValue({ name, value }: CustomiseEntry): unknown {
  if (name.includes(RECORD_MARK)) {
    try {
      return JSON.parse(value as string);
    } catch {
      return undefined;
    }
  }
  if (Array.isArray(value)) return value;
  const number = Number(value);
  return Number.isNaN(number) ? undefined : number;
}

/** Writes the server's switches to `target`, in order. Skips invalid names and values. */
export function applyCustomise(entries: readonly (CustomiseEntry | null)[], target: typeof Switches): void {
  for (const entry of entries) {
    if (typeof entry?.name !== 'string' || !target.isSwitchName(entry.name)) continue;
    const value = toSwitchValue(entry);
    if (value !== undefined) Reflect.set(target, entry.name, value);
  }
}

/** Stores the on/off states and values that the native app sent for `AD_0` to `AD_10`. Ignores invalid JSON. */
export function applyShellGates(text: string, target: typeof Switches): void {
  const events = readEvents(text);
  if (!Array.isArray(events)) return;
  for (const event of events) {
    if (!SHELL_GATE.test(event?.eventId)) continue;
    Reflect.set(target, `${event.eventId}_switch`, Number(event.eventSwitch));
    Reflect.set(target, `${event.eventId}_value`, event.eventValue);
  }
}

function readEvents(text: string): unknown {
  try {
    return unwrapSwitchRecord(text)?.customEvents;
  } catch {
    return null;
  }
}
