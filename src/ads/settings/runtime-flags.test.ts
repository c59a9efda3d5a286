import { expect, test } from 'vitest';
import { sounds } from '../../engine';
import { startLayer } from '../testing/test-layer';

const mutes = () => [sounds.musicMuted, sounds.soundMuted];

test('the sound button mutes and unmutes music and effects, also after a restart', () => {
  const first = startLayer();
  expect(mutes()).toEqual([false, false]);
  first.Global.sound_switch = 0;
  expect(mutes()).toEqual([true, true]);

  const second = startLayer({ saved: first.saved });
  expect(mutes()).toEqual([true, true]);
  second.Global.sound_switch = 1;
  expect(mutes()).toEqual([false, false]);
  second.Global.voice_switch = 0;
  expect(mutes()).toEqual([false, true]);
});

test('a player switch has its saved value if that is 0 or 1, else the default', () => {
  const { Global, saved } = startLayer();
  Global.shake_switch = 2;
  expect([saved.shake_switch, Global.shake_switch]).toEqual([2, 1]);
  Global.save_switch = 0;
  Global.shake_switch = 0;
  expect([saved.shake_switch, Global.shake_switch]).toEqual([2, 0]);
});

test('a dialog or a video pauses the game; setting `pause` changes only the dialog’s flag', () => {
  const { Global } = startLayer();
  Global.pause = true;
  Global.pause_video = true;
  Global.pause = false;
  expect(Global.pause).toBe(true);
  Global.pause_video = false;
  expect(Global.pause).toBe(false);
});
