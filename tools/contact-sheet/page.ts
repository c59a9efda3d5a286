import { loader } from '../../src/engine';
import { effectsTab } from './effects-tab';
import { materialsTab } from './materials-tab';
import { scenesTab } from './scenes-tab';
import { screensTab } from './screens-tab';
import { scrollingTab } from './scrolling-tab';
import { soldiersTab } from './soldiers-tab';
import { soundsTab } from './sounds-tab';
import { spritesTab } from './sprites-tab';
import type { Tab } from './tab';
import { trackTab } from './track-tab';
import { variantsTab } from './variants-tab';

/** All tabs of the contact sheet, one for each kind of content. */
const tabs: Tab[] = [
  soldiersTab,
  effectsTab,
  materialsTab,
  variantsTab,
  spritesTab,
  scenesTab,
  trackTab,
  screensTab,
  scrollingTab,
  soundsTab,
];

const query = new URLSearchParams(location.search);
const current = tabs.find(({ name }) => name === query.get('tab')) ?? tabs[0];
loader.formatter.basePath = '../content/';

for (const { name } of tabs) {
  const link = document.createElement('a');
  link.href = `?tab=${name}`;
  link.textContent = name;
  document.querySelector('nav')!.append(link);
}
const area = document.querySelector('main')!;
await current.show(area, query);
area.dataset.ready = 'yes';
