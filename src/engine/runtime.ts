import { ClassRegistry } from './class-registry';
import { Clock } from './clock';
import { Frame } from './frame';
import { Loader } from './load/loader';
import { Page } from './page';
import { SoundPlayer } from './sound/sound-player';
import { Storage } from './storage';

/** The game's only clock, frame, page, storage, class registry, loader and sound player. */
export const clock = new Clock();
export const frame = new Frame(clock);
export const page = new Page();
export const storage = new Storage();
export const classes = new ClassRegistry();
export const loader = new Loader(clock);
export const sounds = new SoundPlayer(loader);

page.on('hide', clock, clock.pageHidden);
page.on('show', clock, clock.pageShown);
loader.handle('sound', sounds.decode);
