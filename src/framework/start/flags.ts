/** Whether the switch at `position`, counted from 1, is on. `flags` has one character for each switch. */
export const isOn = (flags: string, position: number): boolean => flags[position - 1] === '1';
