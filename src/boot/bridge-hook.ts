import { hookBridge } from './parts/route-hook';

hookBridge(window.JSBridge);

// The page's next script takes the link away. Where that one is lost, nothing is left to wait for.
document.addEventListener('DOMContentLoaded', () => {
  const link = document.getElementById('no-start');
  if (link) link.style.visibility = 'visible';
});
