import { expect, test, vi } from 'vitest';
import { stage } from '../../display';
import { clock } from '../../engine';
import { passTo, startLayer } from '../testing/test-layer';

function startWatching(auto_video_enable: number) {
  const onAutoVideoReward = vi.fn();
  const waiting = clock.pending;
  const layer = startLayer({ options: { touch_video: undefined, onAutoVideoReward } });
  Object.assign(layer.SwitchM0, { auto_video_enable });
  const videos = () => layer.requests.filter(({ action }) => action === 'fetchRewardVideoAd');
  return { ...layer, onAutoVideoReward, videos, left: () => clock.pending - waiting };
}

test('a video with a reward plays after 30 seconds without a touch, then the time starts again', () => {
  const { videos, onAutoVideoReward, SwitchM0 } = startWatching(1);
  const playedBy = (end: number) => {
    for (; time <= end; time += 5000) passTo(time);
    return videos().length;
  };
  let time = 5000;
  playedBy(5000);
  stage.fire('down');
  expect([playedBy(30_000), playedBy(35_000), playedBy(80_000)]).toEqual([0, 1, 1]);
  videos()[0].succeed({ value: 'onVideoAdReward' });
  expect(onAutoVideoReward).toHaveBeenCalledOnce();
  expect([playedBy(105_000), playedBy(110_000)]).toEqual([1, 2]);
  SwitchM0.auto_video_enable = 0;
  playedBy(115_000);
  videos()[1].succeed({ value: '' });
});

test('if the switch is off at the first check, no more checks follow', () => {
  const { videos, left, SwitchM0 } = startWatching(0);
  expect([left(), stage.has('down'), stage.has('move')]).toEqual([1, true, true]);
  passTo(5000);
  expect([left(), stage.has('down'), stage.has('move')]).toEqual([0, false, false]);
  SwitchM0.auto_video_enable = 1;
  passTo(60_000);
  expect(videos()).toEqual([]);
});
