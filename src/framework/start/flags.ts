/** Switches of the boot configuration stand in one text: "1" at a switch's position, counted from 1, is on. */
export const isOn = (flags: string, position: number): boolean => flags[position - 1] === '1';
