/** An item as the tables define it. */
export interface ItemRow {
  id: number;
  /** 1 for what the shop offers, 2 for chips. */
  ty: number;
  /** Resource id of the model. */
  ml: number | '';
  /** Name outside the game. */
  ae: string;
  /** Group: 1 soldier skin, 2 pet. */
  sid: number;
  /** Price text, such as "diamond_cur=200&task=3". */
  pt: string;
  /** Item that counts the chips of this one. */
  cid: number;
  /** Item that these chips belong to. */
  mid: number;
  /** Icon name. */
  ic: string;
  /** Scale of the model in the shop. */
  shs: number;
  /** Category for random gifts. */
  ct: number;
  /** Count from which on the item is owned. */
  mx: number;
  /** Rules for the base and the special properties of equipment, as texts, and how many properties it has in all. */
  f1?: string;
  f2?: string;
  f3?: number;
}

/** What the player has of an item. */
export interface ItemRecord {
  id: number;
  num: number;
  /** Videos watched for the item. */
  vnum?: number;
}
