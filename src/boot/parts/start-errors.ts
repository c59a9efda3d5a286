declare global {
  interface Window {
    /** Called when the game has started: later errors are only logged, not shown. */
    startDone?: () => void;
  }
}

const PANEL = `position:fixed;top:0;right:0;bottom:0;left:0;z-index:2;display:flex;flex-direction:column;
  align-items:center;justify-content:center;gap:16px;padding:32px;background:#1b2b3af0;color:#fff;
  font:16px sans-serif;text-align:center`;

/** Shown if the web view is too old to parse the scripts. */
const TOO_OLD = '手机系统太旧，请更新 / The system of this phone is too old: please update it';

/**
 * Covers the page with an error message and a button to try again. Only the first error is shown: others usually follow
 * from it. A message that may disappear again needs its own `id`, so as not to block an error.
 */
export function showStartError(reason: string, id = 'start-error'): HTMLElement | null {
  if (document.getElementById(id)) return null;
  const panel = document.createElement('div');
  panel.id = id;
  panel.style.cssText = PANEL;
  const title = document.createElement('strong');
  title.textContent = '游戏无法启动 / The game could not start';
  const text = document.createElement('span');
  text.textContent = reason;
  const button = document.createElement('button');
  button.textContent = '重试 / Try again';
  button.onclick = () => location.reload();
  // Web views before Chromium 54 lack `append`.
  for (const part of [title, text, button]) panel.appendChild(part);
  document.body.appendChild(panel);
  return panel;
}

export function watchStart(): void {
  const onError = ({ error, message }: ErrorEvent) =>
    showStartError(error instanceof SyntaxError && !Reflect.has(window, 'WeakRef') ? TOO_OLD : message);
  const onRejection = ({ reason }: PromiseRejectionEvent) =>
    showStartError(String(reason?.message ?? reason));
  window.addEventListener('error', onError);
  window.addEventListener('unhandledrejection', onRejection);
  window.startDone = () => {
    window.removeEventListener('error', onError);
    window.removeEventListener('unhandledrejection', onRejection);
    window.startDone = undefined;
  };
}
