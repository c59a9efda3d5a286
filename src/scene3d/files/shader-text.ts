/** File with the source code of the game's shaders: records of a key and several parts. Only letters are enciphered. */
export const SHADER_TEXT_FILE = 'sh.bin';

const RECORD = '^^^';
const KEY = '@@@';
const PART = '%%%';
/** Replacements for "a" to "z", applied after all letters are shifted by `ROTATION` places in the alphabet. */
const ALPHABET = 'qwertyuiopasdfghjklzxcvbnm';
const ROTATION = 7;
const LOWER_A = 97;
const UPPER_A = 65;

/** Joins all records into one enciphered text. A record's parts are a vertex and a fragment shader, or code pieces. */
export function encodeShaderText(records: Record<string, string[]>): string {
  const texts = Object.entries(records).map(([key, parts]) => key + KEY + parts.join(PART));
  return texts.join(RECORD).replace(/[A-Za-z]/g, (letter) => {
    const turned = rotate(letter, ROTATION);
    return turned >= 'a' ? ALPHABET[turned.charCodeAt(0) - LOWER_A] : turned;
  });
}

export function decipherShaderText(text: string): string {
  return text.replace(/[A-Za-z]/g, (letter) => {
    const at = ALPHABET.indexOf(letter);
    return rotate(at < 0 ? letter : String.fromCharCode(LOWER_A + at), -ROTATION);
  });
}

/** Splits the deciphered text into its records, by key. If a key occurs twice, the later record wins. */
export function readShaderRecords(text: string): Map<string, string> {
  const records = new Map<string, string>();
  for (const piece of text.split(RECORD)) {
    if (piece.length <= 3) continue;
    const [key, record] = piece.split(KEY);
    records.set(key.trim(), record ?? '');
  }
  return records;
}

export function shaderParts(record: string): string[] {
  return record.split(PART);
}

/** Shifts a letter in the alphabet, wrapping around and keeping its case. */
function rotate(letter: string, places: number): string {
  const code = letter.charCodeAt(0);
  const start = code >= LOWER_A ? LOWER_A : UPPER_A;
  return String.fromCharCode(start + ((code - start + places + 26) % 26));
}
