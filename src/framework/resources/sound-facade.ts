import { type EventDispatcher, sounds } from '../../engine';
import { ResourceRegistry } from './resource-registry';

/** Plays sounds and music by resource id. */
export class SoundFacade {
  /** Allows sound effects; set once the first screen is up. Music and the player's mute setting don't depend on it. */
  static SOUND_ENABLE = false;
  static clickId = 50000;

  /** Plays a sound effect `loops` times; 0 repeats it for ever. */
  static playSound(id: number, loops = 1): void {
    if (id > 0 && this.SOUND_ENABLE) sounds.play(ResourceRegistry.Res(id), loops);
  }

  static playMusic(id: number): void {
    if (id > 0) sounds.music(ResourceRegistry.Res(id));
  }

  static stopSound(id: number): void {
    if (id > 0) sounds.stop(ResourceRegistry.Res(id));
  }

  static stopMusic(): void {
    sounds.stopMusic();
  }

  /** Mutes or unmutes both sound effects and music. */
  static setSoundOn(on: boolean): void {
    sounds.muted = !on;
  }

  /** Makes `fn` the only click listener of a button, and plays the click sound on each click. */
  static setOnClick(
    button: Pick<EventDispatcher, 'on' | 'offAll'>,
    caller: object | null,
    fn: (...args: never[]) => void,
    args: unknown[] = [],
  ): void {
    button.offAll('click');
    button.on('click', caller, () => {
      SoundFacade.playSound(SoundFacade.clickId);
      fn.apply(caller, args as never[]);
    });
  }
}
