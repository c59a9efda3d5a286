import type { ChannelBase } from '../../channel/channel-base';
import { ask, call } from '../../channel/host-calls';
import { askFor, readPermission, type Settings, tryHost } from './host-services';

/** Operations that several platforms offer in the same way. `offer` copies a group into a channel's class. */
export type Group<Channel = ChannelBase> = Partial<ChannelBase> & ThisType<Channel>;

export function offer(channel: { prototype: ChannelBase }, ...groups: Group[]): void {
  for (const group of groups) Object.assign(channel.prototype, group);
}

export const newBanner: Group = {
  resetBannerAd() {
    this.destroyBannerAd();
    this.createBannerAd();
  },
};

/** Operations that add and remove listeners for errors and low memory on the device. */
export const systemListeners: Group = {
  onMemoryWarning(listener) {
    call(this.ch, 'onMemoryWarning', listener);
  },
  offMemoryWarning(listener) {
    call(this.ch, 'offMemoryWarning', listener);
  },
  onError(listener) {
    call(this.ch, 'onError', listener);
  },
  offError(listener) {
    call(this.ch, 'offError', listener);
  },
  onUnhandledRejection(listener) {
    call(this.ch, 'onUnhandledRejection', listener);
  },
};

export const keepScreenOn: Group = {
  setKeepScreenOn(on = true) {
    tryHost(this.ch, 'setKeepScreenOn', { keepScreenOn: on });
  },
};

export const platformLogin: Group = {
  login(answer) {
    ask(this.ch, 'login', {
      success: (result) => answer?.(true, result),
      fail: (result) => answer?.(false, result),
    });
  },
};

/** Operations that check the player's permissions and ask for those that haven't been granted yet. */
export const permissions = (friends: string): Group => ({
  getSetting(answer, scope = friends) {
    readPermission(this.ch, scope, (allowed) => {
      if (allowed) answer?.(true);
      else tryHost(this.ch, 'authorize', { scope }, answer);
    });
  },
  openSetting(answer, scope = friends) {
    const success = ({ authSetting }: Settings) => answer?.(authSetting?.[scope]);
    ask(this.ch, 'openSetting', { success });
  },
});

/** Asks the player to accept the privacy terms. Platforms that lack this request need no consent. */
export const privacy: Group = {
  requirePrivacyAuthorize(answer) {
    const asked = tryHost(this.ch, 'requirePrivacyAuthorize', {}, answer);
    if (this.ch && !asked) answer?.(true);
  },
};

interface ShortcutResult {
  installed?: boolean;
  status?: { exist?: boolean };
}

/** Operations that add a desktop icon and check for one. If the platform can't check, the result is true. */
export const shortcut = (read: (result: ShortcutResult) => boolean | undefined): Group => ({
  installShortcut(answer) {
    if (this.ch && !tryHost(this.ch, 'addShortcut', {}, answer)) this.showToast('添加桌面失败');
  },
  hasShortcutInstalled(answer) {
    const asked = askFor(this.ch, 'checkShortcut', read, answer);
    if (this.ch && !asked) answer?.(true);
  },
});

export const isInstalled = ({ installed }: ShortcutResult): boolean | undefined => installed;
export const doesExist = ({ status }: ShortcutResult): boolean | undefined => status?.exist;

const SIDEBAR = { scene: 'sidebar' };

export const sidebarVisit: Group = {
  navigateToScene(arrived) {
    ask(this.ch, 'navigateToScene', { ...SIDEBAR, success: () => arrived?.() });
  },
};

/** Operations for the platform's sidebar, from which players can return to the game for a reward. */
export const sidebar = (sceneId: number): Group => ({
  ...sidebarVisit,
  checkScene(answer) {
    const read = ({ isExist }: { isExist?: boolean }) => isExist;
    if (!askFor(this.ch, 'checkScene', read, answer, SIDEBAR) && this.ch) answer?.(false);
  },
  reportScene() {
    ask(this.ch, 'reportScene', { sceneId, costTime: 350 });
  },
});
