import { FINGER, HomePlayer } from '../play/home-player';
import { isReady } from '../play/player';
import { openForMeasuring, warmUp } from './measured-page';
import { WatchedFrames } from './watched-frames';

const FRAMES = 60;
/**
 * Where something comes for the first time in a new player's run: the distance shortly before it, and the page pixels
 * by which the finger leads the crowd aside, to the pickup and past the gates that take too many.
 */
const MOMENTS = [
  { name: 'first gate', from: 11, aside: 90, wanted: 17 },
  { name: 'upgrade offer', from: 49, aside: 0, wanted: 33 },
  { name: 'finish line', from: 147, aside: -180, wanted: 25 },
];

/** The slowest frame of each: a player feels it, though it is one among thousands. */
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
