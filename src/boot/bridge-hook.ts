import { hookBridge } from './parts/route-hook';

hookBridge(window.JSBridge);

// start-page.js, the next script, removes the link to try again. If the link still exists, that script didn't load.
document.addEventListener('DOMContentLoaded', () => {
  const link = document.getElementById('no-start');
  if (link) link.style.visibility = 'visible';
});
