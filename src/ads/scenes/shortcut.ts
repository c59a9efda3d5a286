import { MainChannel } from '../channel/main-channel';
import { ChannelId } from '../settings/enums';
import { layerState, switches } from '../settings/layer-state';

/** Callback that gets whether the game has an icon on the phone's desktop. */
export type ShortcutAnswer = ((installed?: unknown) => void) | null;

/**
 * Checks for the game's icon on the phone's desktop. Calls `done` only if there is one, `onShortcutInstalled` always.
 */
export function notifyShortcutInstalled(done?: ShortcutAnswer): void {
  MainChannel.mainCH.hasShortcutInstalled((installed: unknown) => {
    if (installed) done?.(installed);
    layerState.onShortcutInstalled?.(installed);
  });
}

/**
 * Tells the game, by `onShortcutInstalled`, whether it has an icon on the phone's desktop. Always true with
 * `show_shortcut` off, so that the game doesn't offer to add one.
 */
export function checkShortcut(): void {
  if (switches().show_shortcut !== 0) notifyShortcutInstalled();
  else layerState.onShortcutInstalled?.(true);
}

/** Handles the "add to desktop" button. */
export function onBtnAdd(done?: ShortcutAnswer): void {
  const channel = MainChannel.mainCH;
  const answer = (result: unknown) => done?.(result);
  switch (channel.h) {
    case ChannelId.ZJ:
    case ChannelId.VIVO:
    case ChannelId.KUAI:
      channel.installShortcut((result: unknown) => {
        if (result) answer(result);
      });
      break;
    case ChannelId.XIAOMI:
      channel.installShortcut(answer);
      break;
    case ChannelId.HONOR:
      channel.hasShortcutInstalled((installed: unknown) => {
        if (installed) answer(true);
        else channel.installShortcut(answer);
      });
      break;
    default:
      // Other platforms ask the player outside the game without reporting the answer: checks for the icon on return.
      channel.installShortcut();
      channel.onShow(() => notifyShortcutInstalled(done));
  }
}
