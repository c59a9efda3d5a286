/** Error of `readCompact`; `index` is its position in the text. */
export class ParseError extends Error {
  override name = 'ParseError';

  constructor(
    message: string,
    readonly index: number,
  ) {
    super(message);
  }
}

/** Parses a text written by `writeCompact`; ignores anything after the value. */
export function readCompact(text: string): unknown {
  return new CompactReader(text).read();
}

/**
 * Doesn't match "", which `next` gives at the end of the text, so loops that test it stop there.
 */
const PLAIN = /[0-9a-zA-Z]/;

/** Value of a base-62 digit: 0 to 9, a to z, A to Z. */
function digitOf(character: string): number {
  // Relies on the character order digits, capitals, small letters. Examples: "a" is 97 - 87 = 10,
  // "A" is 65 - 29 = 36, "Z" is 61.
  if (character <= '9') return character.charCodeAt(0) - 48;
  return character.charCodeAt(0) - (character >= 'a' ? 87 : 29);
}

/**
 * Recursive descent over three parts divided by ";": a table of strings, a table of shapes (lists
 * of keys), and the value. The methods share the position `at` and leave it behind what they have
 * read. Example: in `;"index""rid";[(0,ie,iwh)]`, shape 0 has the keys index and rid, so the value
 * is a list with one object, index 14 and rid 2001.
 */
class CompactReader {
  private at = 0;
  private readonly texts: string[] = [];
  private readonly shapes: string[][] = [];

  constructor(private readonly text: string) {}

  read(): unknown {
    // The comma may be missing where a quote already divides two strings. If the text ends too
    // early, `plain` throws, so the loop can't run forever.
    while (this.next !== ';') {
      this.texts.push(this.next === '"' ? this.literal() : this.plain());
      if (this.next !== ';') this.skip(',');
    }
    this.expect(';');
    // Must follow the table of strings, as the keys of a shape may be numbers of strings in it.
    while (this.next !== ';') {
      const keys: string[] = [];
      while (this.next !== ',' && this.next !== ';') {
        keys.push(this.key());
        this.skip(':');
      }
      this.shapes.push(keys);
      this.skip(',');
    }
    this.expect(';');
    return this.value();
  }

  /** The next character, "" at the end. */
  private get next(): string {
    return this.text.charAt(this.at);
  }

  private value(): unknown {
    const first = this.next;
    if (first === '"') return this.literal();
    if (/[0-9f-]/.test(first)) return this.decimal();
    // Steps over the type character first, so the methods below start right behind it.
    this.at++;
    switch (first) {
      case '[':
        return this.list();
      case '(':
        return this.shaped();
      case '{':
        return this.object();
      case 'i':
        return this.number();
      case 'I':
        return -this.number();
      case 's':
        return this.known();
      case 'b':
        return true;
      case 'B':
        return false;
      case 'n':
        return null;
    }
    // Steps back, so that the error's index is that of the unexpected character.
    this.at--;
    throw this.failure(`Expected value, got '${first || 'null'}'`);
  }

  private list(): unknown[] {
    const values: unknown[] = [];
    // Commas are optional, as in `[(0,ie)(0,3)]`. At the end of the text `value` throws, which
    // ends the loop.
    while (this.next !== ']') {
      values.push(this.value());
      this.skip(',');
    }
    this.at++;
    return values;
  }

  private shaped(): object {
    const id = this.number();
    const keys = this.shapes[id];
    if (!keys) throw this.failure(`Shape ID ${id} out of range`);
    // Values have no keys of their own; they belong to the shape's keys by order.
    const entries = keys.map((key) => {
      this.skip(',');
      return [key, this.value()] as const;
    });
    this.expect(')');
    // Unlike an assignment, `fromEntries` treats "__proto__" as an ordinary key.
    return Object.fromEntries(entries);
  }

  private object(): object {
    const entries: [string, unknown][] = [];
    while (this.next !== '}') {
      const key = this.key();
      // The colon divides a numbered key from a value that starts with a digit, as in `{0:1}`;
      // after a quoted key it may be missing.
      this.skip(':');
      entries.push([key, this.value()]);
      this.skip(',');
    }
    this.at++;
    return Object.fromEntries(entries);
  }

  private key(): string {
    return this.next === '"' ? this.literal() : this.known();
  }

  /** Reads a number and returns the string that has this number in the table at the start of the text. */
  private known(): string {
    const id = this.number();
    if (id >= this.texts.length) throw this.failure(`String ID ${id} out of range`);
    return this.texts[id];
  }

  private number(): number {
    if (!PLAIN.test(this.next)) throw this.failure('Expected base62 value');
    let value = 0;
    // Most significant digit first: "g9" is 16 × 62 + 9 = 1001.
    for (; PLAIN.test(this.next); this.at++) value = value * 62 + digitOf(this.next);
    return value;
  }

  private decimal(): number {
    const start = this.at;
    this.skip('-');
    this.digits('Zero-length number in float literal');
    if (this.skip('.')) this.digits('Zero-length fractional part in float literal');
    if (this.skip('e') || this.skip('E')) {
      if (!this.skip('+')) this.skip('-');
      this.digits('Zero-length exponential part in float literal');
    }
    // The steps above only check the form and find the end; `Number` converts the whole piece,
    // sign and exponent included.
    return Number(this.text.slice(start, this.at));
  }

  private digits(whenMissing: string): void {
    const start = this.at;
    while (/[0-9]/.test(this.next)) this.at++;
    if (this.at === start) throw this.failure(whenMissing);
  }

  private plain(): string {
    const start = this.at;
    while (PLAIN.test(this.next)) this.at++;
    if (this.at === start) throw this.failure('Expected plain string or JSON string');
    return this.text.slice(start, this.at);
  }

  private literal(): string {
    const start = this.at++;
    for (; this.next !== '"'; this.at++) {
      // Steps over the escaped character, so that \" doesn't end the string.
      if (this.next === '\\') this.at++;
      if (this.at >= this.text.length) throw this.failure('Unexpected EOF');
    }
    this.at++;
    // The piece still has its quotes, which makes it a JSON string; `JSON.parse` resolves the
    // escapes.
    return JSON.parse(this.text.slice(start, this.at));
  }

  /**
   * Steps over the character if it comes next and tells whether it did; callers that ignore the
   * result treat it as optional.
   */
  private skip(character: string): boolean {
    const isThere = this.next === character;
    if (isThere) this.at++;
    return isThere;
  }

  private expect(character: string): void {
    if (!this.skip(character))
      throw this.failure(`Unexpected char: Expected '${character}', got '${this.next || 'null'}'`);
  }

  private failure(message: string): ParseError {
    return new ParseError(message, this.at);
  }
}
