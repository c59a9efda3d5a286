/** Turns console output off, unless the page's address contains `log=1`. */
export function quietConsole(): void {
  if (new URLSearchParams(location.search).get('log') === '1') return;
  for (const name of ['log', 'info', 'error', 'warn'] as const) console[name] = () => {};
}
