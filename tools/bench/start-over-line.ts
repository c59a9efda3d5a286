import { openForMeasuring } from './measured-page';
import { isReady } from './start-time';

/** A common mobile connection: Mbit/s down and up, and latency in milliseconds. */
const LINE = { down: 9, up: 3, latency: 85 };
const MEGABIT = 1e6 / 8;

/** Measures time and requests until a new player can start the first level. */
export async function measureStartOverLine(): Promise<void> {
  const game = await openForMeasuring();
  try {
    const { page, address } = game;
    const session = await page.context().newCDPSession(page);
    await session.send('Network.enable');
    await session.send('Network.emulateNetworkConditions', {
      offline: false,
      latency: LINE.latency,
      downloadThroughput: LINE.down * MEGABIT,
      uploadThroughput: LINE.up * MEGABIT,
    });
    let requests = 0;
    // Pictures that are already in memory cause requests, too, but these don't use the network.
    page.on('request', (request) => {
      if (request.url().startsWith('http')) requests++;
    });
    const begun = Date.now();
    await page.goto(address, { waitUntil: 'commit' });
    await page.waitForFunction(isReady, undefined, { timeout: 60_000 });
    const seconds = ((Date.now() - begun) / 1000).toFixed(1);
    console.log(
      `ready over ${LINE.down} Mbit/s  ${seconds} s after opening the page (target 4.5), ${requests} requests (target 30)`,
    );
  } finally {
    await game.close();
  }
}
