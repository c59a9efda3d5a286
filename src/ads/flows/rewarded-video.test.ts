import { expect, test, vi } from 'vitest';
import { stage } from '../../display';
import * as Ad from '../index';
import { passTo, startLayer } from '../testing/test-layer';

/** Starts the advert layer and requests a video. `heard` lists the callbacks that ran, with their arguments. */
function playVideo(shell = true) {
  const heard: unknown[] = [];
  const note =
    (name: string) =>
    (...args: unknown[]) =>
      heard.push([name, ...args]);
  const layer = startLayer({ shell, options: { onVideoStart: note('start'), onVideoStop: note('stop') } });
  const request = () => Ad.showVideoAd(note('reward'), note('fail'), note('load'));
  request();
  return { ...layer, heard, request, video: layer.requests.at(-1)! };
}

const REWARD = { value: 'onVideoAdReward' };
const PAID = [['start'], ['stop', true], ['reward']];
const UNPAID = [['start'], ['stop', false], ['fail', false]];

test.each([
  ['a watched video', REWARD, PAID],
  ['a watched video as text', JSON.stringify(REWARD), PAID],
  ['a closed video', { value: '' }, UNPAID],
  ['an empty reply', undefined, UNPAID],
  ['broken text', '{"value":', UNPAID],
  ['a wrong kind of reply', 1, UNPAID],
])('%s ends the request once', (_case, reply, expected) => {
  const { video, heard, Global } = playVideo();
  expect([Ad.Var.isVideo, Global.pause_video, heard]).toEqual([true, true, [['start']]]);
  video.succeed(reply);
  video.succeed(REWARD);
  video.fail('late');
  expect(heard).toEqual(expected);
  expect([Ad.Var.isVideo, Global.pause_video, Ad.Var.last_touch]).toEqual([false, false, 5000]);
});

test('without the native app the reward is paid inside the call', () => {
  expect(playVideo(false).heard).toEqual(PAID);
});

test('a second request fails while a video runs, and the first still pays the reward', () => {
  const { video, heard, request } = playVideo();
  request();
  expect(heard).toEqual([['start'], ...UNPAID]);
  video.succeed(REWARD);
  expect(heard.slice(4)).toEqual(PAID.slice(1));
});

test('a touch after 30 seconds gives up a video without an answer; a late reward is still paid once', () => {
  const { video, heard, request, requests, Global } = playVideo();
  const touchAt = (time: number) => {
    passTo(time);
    stage.fire('down');
  };
  touchAt(29_999);
  request();
  expect([heard.splice(0), Global.pause]).toEqual([[['start'], ...UNPAID], false]);
  touchAt(30_000);
  touchAt(30_001);
  expect([heard.splice(0), Ad.Var.isVideo]).toEqual([
    [
      ['stop', -1],
      ['fail', -1],
    ],
    false,
  ]);
  request();
  const second = requests.at(-1)!;
  video.succeed(REWARD);
  video.succeed(REWARD);
  request();
  expect(heard.splice(0)).toEqual([['start'], ['reward'], ...UNPAID]);
  second.succeed(REWARD);
  expect(heard).toEqual(PAID.slice(1));
});

test('a native app that throws fails the video but accepts the next request', () => {
  const { heard, request, requests } = playVideo();
  requests.at(-1)!.fail('no advert');
  const exec = vi.fn(() => {
    throw new Error('shell');
  });
  Object.assign(globalThis, { JSBridge: { exec } });
  request();
  request();
  expect(exec).toHaveBeenCalledTimes(2);
  expect(heard).toEqual([...UNPAID, ...UNPAID, ...UNPAID]);
});

test('an error in `onReward` is thrown, and the rewarded video doesn’t count as failed', () => {
  startLayer();
  const exec = (succeed: (reply: unknown) => void) => succeed(REWARD);
  Object.assign(globalThis, { JSBridge: { exec } });
  const onFail = vi.fn();
  const onReward = () => {
    throw new Error('screen is gone');
  };
  expect(() => Ad.showVideoAd(onReward, onFail)).toThrow('screen is gone');
  expect(onFail).not.toHaveBeenCalled();
});

test('an error in `onVideoStop` doesn’t cost the reward', () => {
  startLayer({
    shell: false,
    options: {
      onVideoStop() {
        throw new Error('board is gone');
      },
    },
  });
  const onReward = vi.fn();
  expect(() => Ad.showVideoAd(onReward)).toThrow('board is gone');
  expect(onReward).toHaveBeenCalledOnce();
});

test('the debug modes play no video; if both are on, the request fails', () => {
  const { requests } = startLayer();
  const [onReward, onFail] = [vi.fn(), vi.fn()];
  Ad.Var.DebugWhite1 = true;
  Ad.showVideoAd(onReward, onFail);
  expect(onReward).toHaveBeenCalledOnce();
  Ad.Var.DebugWhite0 = true;
  Ad.showVideoAd(onReward, onFail);
  expect(onReward).toHaveBeenCalledOnce();
  expect(onFail.mock.calls).toEqual([[]]);
  expect(requests.map(({ action }) => action)).toEqual(['requestCustomData', 'showToast']);
});

test('a platform that throws an error fails the video, and the game goes on', () => {
  const { Global } = startLayer();
  const later = vi.fn();
  vi.stubGlobal('queueMicrotask', later);
  vi.spyOn(Ad.mainCH(), 'showVideoAd').mockImplementation(() => {
    throw new Error('not there');
  });
  const onFail = vi.fn();
  Ad.showVideoAd(null, onFail);
  vi.unstubAllGlobals();
  expect(onFail.mock.calls).toEqual([[Ad.AdResult.onError]]);
  expect([Ad.Var.isVideo, Global.pause]).toEqual([false, false]);
  expect(later.mock.calls[0][0]).toThrow('not there');
});
