import type { ChannelBase } from '../../channel/channel-base';
import { ask, call, has } from '../../channel/host-calls';

type Host = object | null;
export type YesNo = (yes: boolean) => void;

/** Options for `ask` that answer true or false. */
const yesOrNo = (answer?: YesNo) => ({ success: () => answer?.(true), fail: () => answer?.(false) });

/** Asks the platform for something that either works or does not. Answers nothing where it cannot be asked. */
export function tryHost(host: Host, operation: string, options: object = {}, answer?: YesNo): boolean {
  return ask(host, operation, { ...options, ...yesOrNo(answer) });
}

export function loginOnHost(host: Host, answer?: (loggedIn: boolean, result?: unknown) => void): void {
  ask(host, 'login', {
    success: (result) => answer?.(true, result),
    fail: (result) => answer?.(false, result),
  });
}

/** Platforms without the question need no consent. */
export function askPrivacy(host: Host, answer?: YesNo): void {
  if (host && !tryHost(host, 'requirePrivacyAuthorize', {}, answer)) answer?.(true);
}

interface Settings {
  authSetting?: Record<string, unknown>;
}

/** Whether the player allowed something before. Answers nothing when the platform cannot tell. */
export function readSetting(host: Host, scope: string, answer?: YesNo): void {
  ask(host, 'getSetting', {
    success: ({ authSetting }: Settings) => answer?.(Boolean(authSetting?.[scope])),
  });
}

/** As `readSetting`, but asks the player for what was not allowed yet. */
export function requestSetting(host: Host, scope: string, answer?: YesNo): void {
  readSetting(host, scope, (allowed) => {
    if (allowed) answer?.(true);
    else tryHost(host, 'authorize', { scope }, answer);
  });
}

export function openSettings(host: Host, scope: string, answer?: (allowed: unknown) => void): void {
  ask(host, 'openSetting', { success: ({ authSetting }: Settings) => answer?.(authSetting?.[scope]) });
}

export function installShortcut(channel: ChannelBase, answer?: YesNo): void {
  if (channel.ch && !tryHost(channel.ch, 'addShortcut', {}, answer)) channel.showToast('添加桌面失败');
}

interface ShortcutResult {
  installed?: boolean;
  status?: { exist?: boolean };
}

/** Platforms that cannot tell count as if there was one. */
export function findShortcut(
  host: Host,
  read: (result: ShortcutResult) => boolean | undefined,
  answer?: YesNo,
): void {
  if (!host) return;
  const success = (result: ShortcutResult) => answer?.(read(result) ?? false);
  const asked = ask(host, 'checkShortcut', { success, fail: () => answer?.(false) });
  if (!asked) answer?.(true);
}

export function findSidebar(host: Host, answer?: YesNo): void {
  if (!host) return;
  const success = ({ isExist }: { isExist?: boolean }) => answer?.(isExist ?? false);
  const asked = ask(host, 'checkScene', { scene: 'sidebar', success, fail: () => answer?.(false) });
  if (!asked) answer?.(false);
}

export function goToSidebar(host: Host, arrived?: () => void): void {
  ask(host, 'navigateToScene', { scene: 'sidebar', success: () => arrived?.() });
}

export function reportSidebar(host: Host, sceneId: number): void {
  ask(host, 'reportScene', { sceneId, costTime: 350 });
}

/** Restarts into a new version of the game once the platform has fetched one and the player agrees. */
export function offerUpdate(channel: ChannelBase): void {
  if (!has(channel.ch, 'getUpdateManager')) return;
  const manager = call<object>(channel.ch, 'getUpdateManager') ?? null;
  call(manager, 'onUpdateFailed', () => channel.showToast('新版本下载失败'));
  call(manager, 'onUpdateReady', () =>
    channel.showModal('更新提示', '新版本已经准备好，是否重启应用？', true, (confirmed) => {
      if (confirmed) call(manager, 'applyUpdate');
    }),
  );
}

export function openMiniGame(host: Host, appId?: string, path?: string, answer?: YesNo): void {
  if (appId) tryHost(host, 'navigateToMiniProgram', { appId, path }, answer);
}
