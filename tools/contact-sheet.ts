import { cpSync, mkdirSync } from 'node:fs';
import { build } from 'vite';
import { buildContent } from './content';
import { servePage } from './page-server';
import { openBrowser } from './play/browser';

/**
 * Development page that shows the built content as the game draws it.
 *
 *   npm run sheet                                    serves the page
 *   npm run sheet -- "tab=soldiers&id=1001" a.png    saves a picture of a tab instead
 *
 * More pairs of query and file save more pictures. With --as-is the content isn't built first.
 */
const folder = 'build';

async function buildSheet(): Promise<void> {
  mkdirSync(`${folder}/contact-sheet`, { recursive: true });
  await build({
    configFile: false,
    logLevel: 'warn',
    publicDir: false,
    build: {
      outDir: `${folder}/contact-sheet`,
      emptyOutDir: false,
      minify: false,
      lib: { entry: 'tools/contact-sheet/page.ts', formats: ['es'], fileName: () => 'page.js' },
    },
  });
  cpSync('tools/contact-sheet/index.html', `${folder}/contact-sheet/index.html`);
}

async function takePictures(address: string, pairs: string[]): Promise<void> {
  const browser = await openBrowser();
  try {
    const page = await browser.newPage({ viewport: { width: 1600, height: 900 } });
    page.on('console', (message) => console.log(message.text()));
    const failed = new Promise<never>((_done, fail) => {
      page.on('pageerror', fail);
    });
    for (let i = 0; i < pairs.length; i += 2) {
      await page.goto(`${address}contact-sheet/?${pairs[i]}`);
      await Promise.race([failed, page.waitForSelector('main[data-ready]', { timeout: 600_000 })]);
      await page.locator('main').screenshot({ path: pairs[i + 1] });
    }
  } finally {
    await browser.close();
  }
}

const pairs = process.argv.slice(2).filter((word) => word !== '--as-is');
if (!process.argv.includes('--as-is')) await buildContent();
await buildSheet();
const { server, address } = await servePage(folder);
if (pairs.length > 0) {
  await takePictures(address, pairs);
  server.close();
} else console.log(`${address}contact-sheet/`);
