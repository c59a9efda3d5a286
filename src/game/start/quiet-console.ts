/** Players' devices keep no log; `log=1` in the page's address does. */
export function quietConsole(): void {
  if (new URLSearchParams(location.search).get('log') === '1') return;
  for (const name of ['log', 'info', 'error', 'warn'] as const) console[name] = () => {};
}
