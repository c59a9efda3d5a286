/** What a channel knows of the device and of the way the app was launched; platforms fill it. */
export class SystemInfo {
  systemInfo: object | null = null;
  platform?: string;
  appName = '';
  screenWidth = globalThis.innerWidth;
  screenHeight = globalThis.innerHeight;
  launchOption: object | null = null;
  sourceScene: string | number | null = null;
  sourceAppId: string | null = null;
  videoEnable = false;
}
