import type { ChannelBase } from '../../channel/channel-base';
import type { Answer } from '../../channel/empty-operations';
import { ask, call, has, NO_RESULT } from '../../channel/host-calls';

type Host = object | null;
export type YesNo = (yes: boolean) => void;

/** Callbacks for `ask` that call `answer` with true on success and with false on failure. */
const yesOrNo = (answer?: YesNo) => ({ success: () => answer?.(true), fail: () => answer?.(false) });

/**
 * Calls an operation of the platform; `answer` gets whether it succeeded. If the operation is missing, returns false
 * without calling `answer`.
 */
export function tryHost(host: Host, operation: string, options: object = {}, answer?: YesNo): boolean {
  return ask(host, operation, { ...options, ...yesOrNo(answer) });
}

/** Calls an operation of the platform. `answer` gets the reply as converted by `read`, or false on failure. */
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

/** Value for the parameter `read` of `askFor`: returns the platform's whole reply, or false if there was none. */
export const wholeReply = (reply: unknown): unknown => reply !== NO_RESULT && reply;

export interface Settings {
  authSetting?: Record<string, unknown>;
}

/** Checks whether the player has already granted a permission. */
export function readPermission(host: Host, scope: string, answer?: YesNo, fail?: () => void): void {
  const success = ({ authSetting }: Settings) => answer?.(Boolean(authSetting?.[scope]));
  if (host && !ask(host, 'getSetting', { success, fail })) fail?.();
}

/** Restarts the game in a new version, once the platform has downloaded it and the player agrees. */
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
