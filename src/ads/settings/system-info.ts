/** Details of the device and of how the app was launched, filled in by the channel. */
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
