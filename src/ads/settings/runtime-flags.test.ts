import { expect, test } from 'vitest';
import { sounds } from '../../engine';
import { startLayer } from '../testing/test-layer';

const mutes = () => [sounds.musicMuted, sounds.soundMuted];

test('the sound button silences music and effects, after a restart too, and brings both back', () => {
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

test('a player switch is 0 or 1 from the save, or its default', () => {
  const { Global, saved } = startLayer();
  Global.shake_switch = 2;
  expect([saved.shake_switch, Global.shake_switch]).toEqual([2, 1]);
  Global.save_switch = 0;
  Global.shake_switch = 0;
  expect([saved.shake_switch, Global.shake_switch]).toEqual([2, 0]);
});

test('a dialog and a video each pause the game, and only the dialog is lifted by hand', () => {
  const { Global } = startLayer();
  Global.pause = true;
  Global.pause_video = true;
  Global.pause = false;
  expect(Global.pause).toBe(true);
  Global.pause_video = false;
  expect(Global.pause).toBe(false);
});
