import { AdCache } from '../cache/ad-cache';
import { EmptyOperations } from '../channel/empty-operations';
import { has } from '../channel/host-calls';
import { MainChannel } from '../channel/main-channel';
import { ServerFacade } from '../server/server-facade';
import { SAVE_KEYS } from '../settings/save-keys';

type Question = 'getUserInfo' | 'getUserProfile';

/** Asks the platform for the player's details. `answer` gets whether the platform provided them. */
function askPlatform(question: Question, answer: (known: boolean) => void): void {
  const channel = MainChannel.mainCH;
  if (!has(channel.ch, question) || channel[question] === EmptyOperations.prototype[question]) answer(false);
  else channel[question]((known: unknown) => answer(Boolean(known)));
}

/** Gets the player's profile from the platform. If necessary, asks the player for permission. */
export function getUserInfo(answer?: (known: boolean) => void): void {
  askPlatform('getUserInfo', (known) => {
    if (known) answer?.(true);
    else askPlatform('getUserProfile', (told) => answer?.(told));
  });
}

/**
 * Returns a detail about the player from the operations server. The player's id (`openid`) is also saved on the device,
 * and the saved id is returned until the server has sent one.
 */
export function get_userInfo(key = 'openid', fallback: unknown = null): unknown {
  const told = ServerFacade.get_userInfo()?.[key];
  const answer = told ?? fallback;
  if (key !== 'openid') return answer;
  const saved = AdCache.get(SAVE_KEYS.user_openid);
  if (told && !saved) AdCache.set(SAVE_KEYS.user_openid, told);
  return answer || saved || answer;
}
