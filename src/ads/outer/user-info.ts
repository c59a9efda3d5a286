import { AdCache } from '../cache/ad-cache';
import { EmptyOperations } from '../channel/empty-operations';
import { has } from '../channel/host-calls';
import { MainChannel } from '../channel/main-channel';
import { ServerFacade } from '../server/server-facade';
import { SAVE_KEYS } from '../settings/save-keys';

type Question = 'getUserInfo' | 'getUserProfile';

/** Platforms that know no players answer false. */
function askPlatform(question: Question, answer: (known: boolean) => void): void {
  const channel = MainChannel.mainCH;
  if (!has(channel.ch, question) || channel[question] === EmptyOperations.prototype[question]) answer(false);
  else channel[question]((known: unknown) => answer(Boolean(known)));
}

/** Asks for the player's profile, at last with the platform's own question to the player. */
export function getUserInfo(answer?: (known: boolean) => void): void {
  askPlatform('getUserInfo', (known) => {
    if (known) answer?.(true);
    else askPlatform('getUserProfile', (told) => answer?.(told));
  });
}

/**
 * What the operations server knows of the player. The id outlives the run: it is saved when it first comes, and
 * stands in while the server has told none.
 */
export function get_userInfo(key = 'openid', fallback: unknown = null): unknown {
  const told = ServerFacade.get_userInfo()?.[key];
  const answer = told ?? fallback;
  if (key !== 'openid') return answer;
  const saved = AdCache.get(SAVE_KEYS.user_openid);
  if (told && !saved) AdCache.set(SAVE_KEYS.user_openid, told);
  return answer || saved || answer;
}
