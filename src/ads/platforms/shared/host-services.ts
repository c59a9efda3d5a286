import type { ChannelBase } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { ask, call, has, NO_RESULT } from '../../channel/host-calls';

type Host = object | null;
export type YesNo = (yes: boolean) => void;

/** Options for `ask` that answer true or false. */
const yesOrNo = (answer?: YesNo) => ({ success: () => answer?.(true), fail: () => answer?.(false) });

/** Asks the platform for something that either works or does not. Answers nothing where it cannot be asked. */
export function tryHost(host: Host, operation: string, options: object = {}, answer?: YesNo): boolean {
  return ask(host, operation, { ...options, ...yesOrNo(answer) });
}

/** Asks the platform for something, and answers what `read` finds in the reply; false when the platform refuses. */
export function askFor<Reply>(
  host: Host,
  operation: string,
  read: (reply: Reply) => unknown,
  answer?: Answer,
  options: object = {},
): boolean {
  const success = (reply: Reply) => answer?.(read(reply) ?? false);
  return ask(host, operation, { ...options, success, fail: () => answer?.(false) });
}

/** The whole reply. */
export const wholeReply = (reply: unknown): unknown => reply !== NO_RESULT && reply;

export interface Settings {
  authSetting?: Record<string, unknown>;
}

/** Whether the player allowed something before. */
export function readPermission(host: Host, scope: string, answer?: YesNo, fail?: () => void): void {
  const success = ({ authSetting }: Settings) => answer?.(Boolean(authSetting?.[scope]));
  if (host && !ask(host, 'getSetting', { success, fail })) fail?.();
}

/** Restarts into a new version of the game once the platform has fetched one and the player agrees. */
export function checkUpdate(channel: ChannelBase): void {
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
