/** A property of a piece of equipment, and also the rule that gives it its value. */
export class PropEntry {
  /** Property. */
  k = '';
  /** The property that the item is known for; the first one of its list. */
  main = false;
  v?: number;
  /** How the value is found; without a mode it is drawn between `d` and `u`. */
  m?: string;
  /** Upper bound; an inheriting rule names its parent item here. */
  u?: number;
  d?: number;
  /** Formula, and the one that serves when the first gives nothing. */
  f1?: string;
  f2?: string;

  static from(fields: object): PropEntry {
    return Object.assign(new PropEntry(), fields);
  }

  copy(): PropEntry {
    return plainCopy(this);
  }
}

/** A piece of equipment that the player has. */
export class EquipRecord {
  constructor(
    public id = -1,
    /** Item. */
    public iid = 0,
    /** Base and special properties. */
    public bp: PropEntry[] = [],
    public sp: PropEntry[] = [],
    /** Level and state. */
    public lv = 0,
    public st = 0,
  ) {}

  copy(): EquipRecord {
    return plainCopy(this);
  }
}

/** What a save can hold of it. */
const plainCopy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value));
