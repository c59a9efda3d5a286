const DIGITS = '0123456789abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ';
/** Characters next to which no separator is needed. */
const DELIMITERS = '[]{}(),:"';
/** Integers from 0 to this are written in decimal, larger ones in base 62 after an "i". */
const LARGEST_PLAIN = 10;

type Fields = Record<string, unknown>;

/** Writes a JSON value as a text that stores repeated strings and repeated lists of keys only once. */
export function writeCompact(value: unknown): string {
  const { texts, shapes } = count(value);
  const writer = new CompactWriter(texts, shapes);
  writer.tables();
  writer.value(value);
  return writer.text;
}

/** Strings and lists of keys that occur more than once, each with the number that is written in its place. */
interface Tables {
  texts: Map<string, number>;
  shapes: Map<string, number>;
}

const keysOf = (value: object): string[] => Object.keys(value).sort();
const shapeOf = (keys: readonly string[]): string => JSON.stringify(keys);

function count(value: unknown): Tables {
  const texts = new Map<string, number>();
  const shapes = new Map<string, number>();
  const add = (counts: Map<string, number>, key: string) => counts.set(key, (counts.get(key) ?? 0) + 1);
  const visit = (each: unknown): void => {
    if (typeof each === 'string' && each.length > 1) add(texts, each);
    else if (Array.isArray(each)) each.forEach(visit);
    else if (typeof each === 'object' && each !== null) {
      const keys = keysOf(each);
      if (keys.length > 1) add(shapes, shapeOf(keys));
      else for (const key of keys) add(texts, key);
      for (const key of keys) visit((each as Fields)[key]);
    }
  };
  visit(value);
  for (const shape of shapes.keys()) for (const key of JSON.parse(shape)) add(texts, key);
  const repeated = (counts: Map<string, number>) => [...counts].filter(([, times]) => times > 1);
  const numbered = (entries: [string, number][]) => new Map(entries.map(([key], i) => [key, i]));
  return {
    texts: numbered(repeated(texts).sort(([, a], [, b]) => b - a)),
    shapes: numbered(repeated(shapes)),
  };
}

class CompactWriter {
  text = '';
  /** Last character of `text`. Reading it from the growing string would copy the whole string each time. */
  private last = '';
  /** Separator before the next piece; left out if a bracket or another delimiter already separates the pieces. */
  private separator = '';

  constructor(
    private readonly texts: Tables['texts'],
    private readonly shapes: Tables['shapes'],
  ) {}

  tables(): void {
    for (const text of this.texts.keys()) {
      this.write(/^[0-9a-zA-Z]+$/.test(text) ? text : JSON.stringify(text));
      this.separator = ',';
    }
    this.add(';');
    for (const [shape, id] of this.shapes) {
      if (id > 0) this.add(',');
      for (const key of JSON.parse(shape)) {
        this.key(key);
        this.separator = ':';
      }
    }
    this.add(';');
  }

  value(value: unknown): void {
    if (typeof value === 'string') this.string(value);
    else if (typeof value === 'number') this.write(numberText(value));
    else if (typeof value === 'boolean') this.write(value ? 'b' : 'B');
    else if (value === null || value === undefined) this.write('n');
    else if (Array.isArray(value)) this.list(value);
    else if (typeof value === 'object') this.object(value as Fields);
    else throw new Error(`Can't serialize value: ${String(value)}`);
  }

  private list(values: readonly unknown[]): void {
    this.write('[');
    for (let i = 0; i < values.length; i++) {
      this.value(values[i]);
      this.separator = ',';
    }
    this.write(']');
  }

  private object(fields: Fields): void {
    const keys = keysOf(fields);
    const shape = this.shapes.get(shapeOf(keys));
    this.write(shape === undefined ? '{' : '(');
    if (shape !== undefined) this.write(base62(shape));
    for (const key of keys) {
      if (shape === undefined) {
        this.key(key);
        this.separator = ':';
      } else this.separator = ',';
      this.value(fields[key]);
      this.separator = ',';
    }
    this.write(shape === undefined ? '}' : ')');
  }

  private string(text: string): void {
    const id = this.texts.get(text);
    // Only repeated strings have a number (`id`), and one-character strings only if they are repeated as keys.
    this.write(id === undefined ? JSON.stringify(text) : `s${base62(id)}`);
  }

  private key(key: string): void {
    const id = this.texts.get(key);
    this.write(id === undefined ? JSON.stringify(key) : base62(id));
  }

  private write(piece: string): void {
    const isOpen = (character: string) => character !== '' && !DELIMITERS.includes(character);
    if (isOpen(this.last) && isOpen(piece[0])) this.text += this.separator;
    this.add(piece);
  }

  /** Appends a piece and discards the pending separator. */
  private add(piece: string): void {
    this.text += piece;
    this.last = piece[piece.length - 1];
    this.separator = '';
  }
}

function numberText(value: number): string {
  if (!Number.isFinite(value)) return 'n';
  // Integers outside the safe range would lose digits in base 62.
  if (!Number.isSafeInteger(value) || (value >= 0 && value <= LARGEST_PLAIN)) return String(value);
  return value < 0 ? `I${base62(-value)}` : `i${base62(value)}`;
}

function base62(value: number): string {
  let text = '';
  for (let rest = value; rest > 0 || text === ''; rest = Math.floor(rest / 62))
    text = DIGITS[rest % 62] + text;
  return text;
}
