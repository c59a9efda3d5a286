import { MainChannel } from '../channel/main-channel';

/** Asks for the player's profile, at last with the platform's own question. Answers whether there is one now. */
export function getUserInfo(answer?: (known: boolean) => void): void {
  const channel = MainChannel.mainCH;
  channel.getUserInfo((known: unknown) => {
    if (known) answer?.(true);
    else channel.getUserProfile((profile: unknown) => answer?.(Boolean(profile)));
  });
}
