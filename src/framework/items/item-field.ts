/** Column names of the item table. */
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
