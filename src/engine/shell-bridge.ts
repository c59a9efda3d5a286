/** Phone app that contains the game. `exec` runs an action of one of the app's services, both given by name. */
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
