import type { Loader } from '../load/loader';
import type { Page } from '../page';
import { loopEnd, MUSIC_MARGIN } from './music-loop';
import { soundStart } from './sound-start';

interface Voice {
  url: string;
  /** Missing until the file has been loaded and decoded. */
  source?: AudioBufferSourceNode;
}

/** Plays sound effects, and one piece of music at a time. Stays silent if the page offers no audio. */
export class SoundPlayer {
  private open: (() => AudioContext) | null = null;
  private context: AudioContext | null = null;
  private effectsOut: GainNode | null = null;
  private musicOut: GainNode | null = null;
  private readonly effects = new Set<Voice>();
  private track: Voice | null = null;

  private allMuted = false;
  private effectsMuted = false;
  private trackMuted = false;
  private effectsVolume = 1;
  private trackVolume = 1;

  constructor(private readonly loader: Pick<Loader, 'load'>) {}

  /**
   * Browsers allow sound only after a touch. `open` creates the audio context and may take long, so it only runs at the
   * first sound or touch. If it throws, the game stays silent.
   */
  start(open: () => AudioContext, page: Page, touches: Pick<EventTarget, 'addEventListener'>): void {
    this.open = () => {
      const context = open();
      if (page.hidden) void context.suspend();
      return context;
    };
    const resume = () => {
      const context = this.output();
      if (!context || page.hidden || context.state === 'running') return;
      // The device may refuse, for example during a phone call: the next touch tries again.
      context.resume().catch(() => {});
    };
    for (const type of ['pointerdown', 'touchend', 'keydown']) {
      touches.addEventListener(type, resume, { capture: true, passive: true });
    }
    page.on('hide', this, () => void this.context?.suspend());
    page.on('show', this, resume);
  }

  decode = (bytes: ArrayBuffer, _url: string, done: (sound: AudioBuffer | null) => void): void => {
    const context = this.output();
    if (!context) done(null);
    else context.decodeAudioData(bytes).then(done, () => done(null));
  };

  /** Plays an effect `times` times, 0 for ever. Does nothing without an address. */
  play(url: string | null, times = 1): void {
    // Effects before the first touch are dropped: otherwise they would all play together at that touch.
    if (!url || this.context?.state !== 'running') return;
    const voice: Voice = { url };
    this.effects.add(voice);
    this.load(voice, (buffer) => {
      if (!this.effects.has(voice)) return;
      const source = this.begin(voice, buffer, this.effectsOut!, soundStart(buffer));
      source.loop = times !== 1;
      source.onended = () => this.effects.delete(voice);
      if (times > 1) source.stop(this.context!.currentTime + buffer.duration * times);
    });
  }

  music(url: string | null): void {
    if (this.track && this.track.url === url) return;
    this.stopMusic();
    if (!url) return;
    const voice: Voice = { url };
    this.track = voice;
    this.load(voice, (buffer) => {
      if (this.track !== voice || !this.output()) return;
      const source = this.begin(voice, buffer, this.musicOut!, MUSIC_MARGIN);
      source.loop = true;
      source.loopStart = MUSIC_MARGIN;
      source.loopEnd = loopEnd(buffer.duration);
    });
  }

  stop(url: string | null): void {
    for (const voice of [...this.effects]) if (voice.url === url) this.end(voice);
    if (this.track && this.track.url === url) this.stopMusic();
  }

  stopMusic(): void {
    if (this.track) this.end(this.track);
    this.track = null;
  }

  /** True mutes effects and music, even if `soundMuted` and `musicMuted` are false. */
  get muted(): boolean {
    return this.allMuted;
  }
  set muted(on: boolean) {
    this.allMuted = on;
    this.applyVolumes();
  }

  get soundMuted(): boolean {
    return this.effectsMuted;
  }
  set soundMuted(on: boolean) {
    this.effectsMuted = on;
    this.applyVolumes();
  }

  get musicMuted(): boolean {
    return this.trackMuted;
  }
  set musicMuted(on: boolean) {
    this.trackMuted = on;
    this.applyVolumes();
  }

  get soundVolume(): number {
    return this.effectsVolume;
  }
  set soundVolume(volume: number) {
    this.effectsVolume = volume;
    this.applyVolumes();
  }

  get musicVolume(): number {
    return this.trackVolume;
  }
  set musicVolume(volume: number) {
    this.trackVolume = volume;
    this.applyVolumes();
  }

  private output(): AudioContext | null {
    const { open } = this;
    this.open = null;
    try {
      if (open) this.connect(open());
    } catch (error) {
      console.warn('The device gives no sound', error);
    }
    return this.context;
  }

  private connect(context: AudioContext): void {
    this.context = context;
    this.effectsOut = context.createGain();
    this.musicOut = context.createGain();
    this.effectsOut.connect(context.destination);
    this.musicOut.connect(context.destination);
    this.applyVolumes();
  }

  private applyVolumes(): void {
    if (!this.effectsOut || !this.musicOut) return;
    this.effectsOut.gain.value = this.allMuted || this.effectsMuted ? 0 : this.effectsVolume;
    this.musicOut.gain.value = this.allMuted || this.trackMuted ? 0 : this.trackVolume;
  }

  private load(voice: Voice, done: (buffer: AudioBuffer) => void): void {
    this.loader.load(
      voice.url,
      (buffer) => {
        if (buffer) done(buffer as AudioBuffer);
        else this.end(voice);
      },
      undefined,
      'sound',
    );
  }

  private begin(voice: Voice, buffer: AudioBuffer, out: GainNode, offset: number): AudioBufferSourceNode {
    const source = this.context!.createBufferSource();
    source.buffer = buffer;
    source.connect(out);
    source.start(0, offset);
    voice.source = source;
    return source;
  }

  private end(voice: Voice): void {
    this.effects.delete(voice);
    if (this.track === voice) this.track = null;
    voice.source?.stop();
  }
}
