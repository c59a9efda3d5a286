import { beforeEach, expect, test, vi } from 'vitest';
import type { Loader } from '../load/loader';
import { Page } from '../page';
import { loopEnd, MUSIC_MARGIN } from './music-loop';
import { SoundPlayer } from './sound-player';

class FakeSource {
  loop = false;
  loopStart = 0;
  loopEnd = 0;
  buffer: { url: string } | null = null;
  playing = false;
  onended = () => {};
  connect() {}
  offset = 0;
  start(_when: number, offset: number) {
    this.playing = true;
    this.offset = offset;
  }
  stop(when?: number) {
    if (when === undefined) this.playing = false;
  }
}

let state: string;
let sources: FakeSource[];
let loads: Map<string, (sound: unknown) => void>;
let touch: () => void;
let player: SoundPlayer;
let page: Page;
const gains: { gain: { value: number }; connect(): void }[] = [];

const heard = () => sources.filter((source) => source.playing).map((source) => source.buffer!.url);
/** A sound that begins with 30 ms of silence. */
const sound = { duration: 8.25, sampleRate: 1000, getChannelData: () => new Float32Array(60).fill(0.5, 30) };
const arrive = (url: string, found = true) => loads.get(url)!(found ? { url, ...sound } : null);

beforeEach(() => {
  state = 'suspended';
  sources = [];
  loads = new Map();
  gains.length = 0;
  page = new Page();
  player = new SoundPlayer({
    load: (url: string, done: (sound: unknown) => void) => void loads.set(url, done),
  } as unknown as Loader);
  const context = {
    get state() {
      return state;
    },
    currentTime: 0,
    resume: async () => {
      if (state === 'interrupted') throw new Error('a phone call');
      state = 'running';
    },
    suspend: async () => {
      state = 'suspended';
    },
    createGain: () => {
      gains.push({ gain: { value: 1 }, connect() {} });
      return gains[gains.length - 1];
    },
    createBufferSource: () => {
      sources.push(new FakeSource());
      return sources[sources.length - 1];
    },
  };
  player.start(() => context as unknown as AudioContext, page, {
    addEventListener: (_type: string, listener: unknown) => {
      touch = listener as () => void;
    },
  });
});

test('before the first touch, effects are dropped and music waits', () => {
  player.play('click.mp3');
  player.music('home.mp3');
  expect([...loads.keys()]).toEqual(['home.mp3']);
  arrive('home.mp3');
  touch();
  player.play('click.mp3');
  arrive('click.mp3');
  expect(heard()).toEqual(['home.mp3', 'click.mp3']);
  expect(sources[1].offset).toBe(0.03);
});

test('a sound that is stopped while it loads never plays, and a missing file does no harm', () => {
  touch();
  player.play('voice.mp3');
  player.stop('voice.mp3');
  player.music('home.mp3');
  player.music('mode.mp3');
  for (const url of loads.keys()) arrive(url);
  expect(heard()).toEqual(['mode.mp3']);
  player.play(null);
  player.music('missing.mp3');
  arrive('missing.mp3', false);
  expect(heard()).toEqual([]);
  player.music('mode.mp3');
  arrive('mode.mp3');
  expect(heard()).toEqual(['mode.mp3']);
});

test('a device that refuses to play sound causes no error', async () => {
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const loader = { load: (_url: string, done: (sound: unknown) => void) => done(sound) };
  const silent = new SoundPlayer(loader as unknown as Loader);
  const open = vi.fn(() => {
    throw new Error('no hardware');
  });
  silent.start(open, page, { addEventListener: () => {} });
  expect(open).not.toHaveBeenCalled();
  silent.music('home.mp3');
  silent.music('mode.mp3');
  silent.play('click.mp3');
  expect(open).toHaveBeenCalledOnce();
  state = 'interrupted';
  touch();
  await Promise.resolve();
  expect(state).toBe('interrupted');
  state = 'suspended';
  touch();
  expect(state).toBe('running');
});

test('a page that is hidden before its first sound stays silent until it shows', () => {
  page.set(true);
  // Some apps allow sound without a touch.
  state = 'running';
  player.music('home.mp3');
  arrive('home.mp3');
  expect(state).toBe('suspended');
  page.set(false);
  expect([state, heard()]).toEqual(['running', ['home.mp3']]);
});

test('effects and music have their own switches and volumes, and a hidden page is silent', () => {
  touch();
  player.musicVolume = 0.5;
  player.soundMuted = true;
  expect(gains.map((node) => node.gain.value)).toEqual([0, 0.5]);
  player.muted = true;
  expect(gains.map((node) => node.gain.value)).toEqual([0, 0]);
  page.set(true);
  expect(state).toBe('suspended');
  touch();
  expect(state).toBe('suspended');
  page.set(false);
  expect(state).toBe('running');
});

test('a music loop keeps its length whatever padding the decoder leaves', () => {
  for (const padding of [0, 0.026, 0.05]) expect(loopEnd(8.2 + padding)).toBeCloseTo(MUSIC_MARGIN + 8);
});
