import { type EventDispatcher, sounds } from '../../engine';
import { ResourceRegistry } from './resource-registry';

/** Sounds and music by resource id. */
export class SoundFacade {
  /** Opens the effects once the first screen is up; it is not the player's choice, and music does not ask it. */
  static SOUND_ENABLE = false;
  static clickId = 50000;

  /** `loops` times; 0 repeats for ever. */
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

  /** Mutes effects and music alike. */
  static setSoundOn(on: boolean): void {
    sounds.muted = !on;
  }

  /** Replaces whatever the button did on a click, and lets it click audibly. */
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
