/** What the phone app around the game puts on the page, to be called by names. */
export interface ShellBridge {
  exec(
    success: ((reply: unknown) => void) | undefined,
    failure: ((error: unknown) => void) | undefined,
    service: string,
    action: string,
    args: unknown[],
  ): void;
}

declare global {
  interface Window {
    JSBridge?: ShellBridge;
  }
}
