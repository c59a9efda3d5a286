import { FINGER, HomePlayer } from '../play/home-player';
import { isReady } from '../play/player';
import { openForMeasuring, warmUp } from './measured-page';
import { WatchedFrames } from './watched-frames';

const FRAMES = 60;
/**
 * Moments of a new player's first run at which something appears for the first time:
 * - `from`: distance from the start at which measuring begins, shortly before the moment
 * - `aside`: pixels by which the finger moves the crowd sideways, to the pickup or past gates that cost soldiers
 * - `wanted`: milliseconds that the slowest frame may take
 */
const MOMENTS = [
  { name: 'first gate', from: 11, aside: 90, wanted: 17 },
  { name: 'upgrade offer', from: 49, aside: 0, wanted: 33 },
  { name: 'finish line', from: 147, aside: -180, wanted: 25 },
];

/** Measures the slowest frame of each moment, since players notice even a single slow one. */
export async function measureFirstMoments(): Promise<void> {
  const game = await openForMeasuring();
  try {
    const { page } = game;
    await page.goto(game.address);
    const player = await HomePlayer.start(page);
    await player.until(isReady);
    await warmUp(page);
    await player.press('btn_start');
    for (const { name, from, aside, wanted } of MOMENTS) {
      await player.touch('touchStart', FINGER.x, FINGER.y);
      await player.touch('touchMove', FINGER.x + aside + 1, FINGER.y);
      await player.until(({ way }) => way >= from, 50);
      const moment = new WatchedFrames(name);
      await moment.watch(page, FRAMES);
      moment.reportSlowest(wanted);
      await player.touch('touchEnd');
      await player.refuseOffer();
    }
  } finally {
    await game.close();
  }
}
