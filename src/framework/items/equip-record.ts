/** Property of a piece of equipment, or a rule in the item table by which such a property is created. */
export class PropEntry {
  /** Name of the property. */
  k = '';
  /** True for the item's main property. If several are marked, only the first counts. */
  main = false;
  v?: number;
  /** If missing, the value is random between `d` and `u`; if `m` contains "f1" and "f2", the formulas set it. */
  m?: string;
  /** Upper bound of the random value. In a rule named "inherit": id of the item whose rules are inherited. */
  u?: number;
  /** Lower bound of the random value. */
  d?: number;
  /** Formula for the value. */
  f1?: string;
  /** Formula used if `f1` gives no value. */
  f2?: string;

  static from(fields: object): PropEntry {
    return Object.assign(new PropEntry(), fields);
  }

  copy(): PropEntry {
    return plainCopy(this);
  }
}

/** A piece of equipment that the player owns. */
export class EquipRecord {
  constructor(
    public id = -1,
    /** Id of the item in the item table. */
    public iid = 0,
    /** Base properties (`bp`) and special properties (`sp`). */
    public bp: PropEntry[] = [],
    public sp: PropEntry[] = [],
    /** Level (`lv`), and a state (`st`) whose meaning is up to the game. */
    public lv = 0,
    public st = 0,
  ) {}

  copy(): EquipRecord {
    return plainCopy(this);
  }
}

/** Deep copy of what JSON, and so the save, can store. */
const plainCopy = <Value>(value: Value): Value => JSON.parse(JSON.stringify(value));
