import { showStartError, watchStart } from './parts/start-errors';

declare global {
  interface Window {
    /** Adds a script from the page's folder. Scripts run in the order of the calls. */
    loadLib(name: string): void;
  }
}

/** Milliseconds without a newly loaded script until an error message appears. Scripts that arrive later still run. */
const PATIENCE = 30_000;

let missing = 0;
let watch = 0;
let told: HTMLElement | null = null;

/** Updates the number of scripts that are still loading, and restarts the timeout. */
function count(change: number): void {
  missing += change;
  told?.remove();
  clearTimeout(watch);
  if (missing === 0) return;
  watch = window.setTimeout(() => {
    told = showStartError('网络没有响应 / The line does not answer', 'no-answer');
  }, PATIENCE);
}

document.getElementById('no-start')?.remove();

window.loadLib = (name) => {
  const script = document.createElement('script');
  script.src = name;
  script.async = false;
  script.onload = () => count(-1);
  script.onerror = () => {
    count(-1);
    showStartError(`${name} is missing`);
  };
  count(1);
  document.body.appendChild(script);
};

watchStart();
window.loadLib('loading-image.js');
