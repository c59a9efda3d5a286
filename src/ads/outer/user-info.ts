import { EmptyOperations } from '../channel/empty-operations';
import { MainChannel } from '../channel/main-channel';

type Question = 'getUserInfo' | 'getUserProfile';

/** Platforms that know no players answer false. */
function askPlatform(question: Question, answer: (known: boolean) => void): void {
  const channel = MainChannel.mainCH;
  if (channel[question] === EmptyOperations.prototype[question]) answer(false);
  else channel[question]((known: unknown) => answer(Boolean(known)));
}

/** Asks for the player's profile, at last with the platform's own question to the player. */
export function getUserInfo(answer?: (known: boolean) => void): void {
  askPlatform('getUserInfo', (known) => {
    if (known) answer?.(true);
    else askPlatform('getUserProfile', (told) => answer?.(told));
  });
}
