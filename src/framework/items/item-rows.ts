export interface ItemRow {
  id: number;
  /** Type: 1 shop item, 2 chips, which are collected to buy another item. */
  ty: number;
  /** Resource id of the model. */
  ml: number | '';
  /** External name, by which the item is known outside the game. */
  ae: string;
  /** Group: 1 soldier skin, 2 pet. */
  sid: number;
  /** Price text, such as "diamond_cur=200&task=3". */
  pt: string;
  /** Id of the chips with which this item is bought. Chips are items, too. */
  cid: number;
  /** For chips: id of the item that they buy. */
  mid: number;
  /** Icon name. */
  ic: string;
  /** Scale of the model in the shop. */
  shs: number;
  /** Category for random gifts. */
  ct: number;
  /** Number that the player must have for the item to count as owned. */
  mx: number;
  /** For equipment: rules for the base properties, as JSON. */
  f1?: string;
  /** For equipment: rules for the special properties, as JSON. */
  f2?: string;
  /** For equipment: total number of properties. */
  f3?: number;
}

/** How many of an item the player has. */
export interface ItemRecord {
  id: number;
  num: number;
  /** Videos watched for the item. */
  vnum?: number;
}
