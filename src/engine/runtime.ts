import { ClassRegistry } from './class-registry';
import { Clock } from './clock';
import { Frame } from './frame';
import { Page } from './page';
import { Storage } from './storage';

/** The one clock, frame, page, storage and class registry of the running game. */
export const clock = new Clock();
export const frame = new Frame(clock);
export const page = new Page();
export const storage = new Storage();
export const classes = new ClassRegistry();

page.on('hide', clock, clock.pageHidden);
page.on('show', clock, clock.pageShown);
