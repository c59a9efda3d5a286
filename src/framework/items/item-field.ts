/** Names of the columns of an item's row. */
export enum ItemField {
  ID = 'id',
  GROUP = 'sid',
  TYPE = 'ty',
  NAME = 'n',
  MODEL = 'ml',
  OUTER_NAME = 'ae',
  TEXT = 'de',
  ORDER = 'sr',
  CHIPS = 'cid',
  PRICE = 'pt',
  ICON = 'ic',
  CATEGORY = 'ct',
}
