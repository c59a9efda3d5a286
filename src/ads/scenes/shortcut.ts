import { MainChannel } from '../channel/main-channel';
import { ChannelId } from '../settings/enums';
import { layerState, switches } from '../settings/layer-state';

/** Hears whether the game has an icon on the phone's desktop. */
export type ShortcutAnswer = ((installed?: unknown) => void) | null;

/** Tells `done` of an icon only, the game's hook in any case. */
export function notifyShortcutInstalled(done?: ShortcutAnswer): void {
  MainChannel.mainCH.hasShortcutInstalled((installed: unknown) => {
    if (installed) done?.(installed);
    layerState.onShortcutInstalled?.(installed);
  });
}

/** While the operators do not ask for an icon, the game hears that there is one. */
export function checkShortcut(): void {
  if (switches().show_shortcut !== 0) notifyShortcutInstalled();
  else layerState.onShortcutInstalled?.(true);
}

/** The player pressed "add to desktop". */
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
      // The platform asks the player outside of the game and does not tell how it ended.
      channel.installShortcut();
      channel.onShow(() => notifyShortcutInstalled(done));
  }
}
