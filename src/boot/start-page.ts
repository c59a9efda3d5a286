import { showStartError, watchStart } from './parts/start-errors';

declare global {
  interface Window {
    /** Adds a script of the page folder; scripts run in the order of the calls. */
    loadLib(name: string): void;
  }
}

window.loadLib = (name) => {
  const script = document.createElement('script');
  script.src = name;
  script.async = false;
  script.onerror = () => showStartError(`${name} is missing`);
  document.body.append(script);
};

watchStart();
window.loadLib('loading-image.js');
