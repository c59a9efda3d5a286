/** A row of `share_db.json`: something that the player can share. */
export interface ShareRow {
  id: number;
  /** 1 if this row may be shared, else 0. */
  en: number;
  /** File name of the picture. */
  img: string;
  /** Title that is shared with the picture. */
  t: string;
}

/** What a player shares: a title and a picture. */
export class ShareRecord {
  static JSON_RES_NAME = 'share_db.json';
  /** Key under which the rows are stored in `share_db.json`. */
  static JSON_KEY = 'list';
  static IMG_PATH = 'img/';

  enable = 0;
  /** Second line of text, for platforms that show one below the title. */
  share_desc?: string;

  constructor(
    public id = 0,
    public title = '',
    public img_url = '',
  ) {}

  /** Creates a record from a row of `share_db.json`. The picture's address is relative to the file's folder. */
  static creatByJson({ id, en, img, t }: ShareRow): ShareRecord {
    const record = new ShareRecord(id, t, ShareRecord.IMG_PATH + img);
    record.enable = en;
    return record;
  }
}
