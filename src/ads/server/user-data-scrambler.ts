import { param } from '../settings/layer-state';

const KEY_DIGITS = 11;

function rotate(text: string, steps: number): string {
  const { alphabet } = param().Operations;
  const { length } = alphabet;
  return Array.from(text, (character) => {
    const place = alphabet.indexOf(character);
    return place < 0 ? character : alphabet[(((place + steps) % length) + length) % length];
  }).join('');
}

/** A random whole number with this many digits. */
function drawKey(digits: number): number {
  const least = 10 ** (digits - 1);
  return least + Math.floor(Math.random() * (9 * least - 1));
}

/** Scrambles and restores the player data on the operations server. No protection: the key is sent with the text. */
export class UserDataScrambler {
  static encrypt(text: string, digits = KEY_DIGITS): string {
    const key = drawKey(digits);
    const { prefixRotation, alphabet } = param().Operations;
    return rotate(String(key), prefixRotation) + rotate(encodeURIComponent(text), key % alphabet.length);
  }

  static decrypt(text: string, digits = KEY_DIGITS): string {
    const { prefixRotation, alphabet } = param().Operations;
    const key = Number(rotate(text.slice(0, digits), -prefixRotation));
    return decodeURIComponent(rotate(text.slice(digits), -(key % alphabet.length)));
  }
}
