/**
 * The packaged text of shader programs: records with a key each, and their parts. Letters are exchanged by a fixed
 * rule; signs, digits and layout stay, the separators too.
 */
export const SHADER_TEXT_FILE = 'sh.bin';

const RECORD = '^^^';
const KEY = '@@@';
const PART = '%%%';
/** Where a lower-case letter goes after the rotation: "a" to the first of these. */
const ALPHABET = 'qwertyuiopasdfghjklzxcvbnm';
const ROTATION = 7;
const LOWER_A = 97;
const UPPER_A = 65;

/** From key to parts: vertex program, fragment program, further ones. */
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

/** From key to record text. A later record of a key replaces the earlier one. */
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

/** Moves a letter within its case. */
function rotate(letter: string, places: number): string {
  const code = letter.charCodeAt(0);
  const start = code >= LOWER_A ? LOWER_A : UPPER_A;
  return String.fromCharCode(start + ((code - start + places + 26) % 26));
}
