/** A row of the share file. */
export interface ShareRow {
  id: number;
  /** 1 for an offer that may be shared. */
  en: number;
  /** File name of the picture. */
  img: string;
  /** Title. */
  t: string;
}

/** What a player shares: a title and a picture. */
export class ShareRecord {
  static JSON_RES_NAME = 'share_db.json';
  /** Where the rows lie in the file. */
  static JSON_KEY = 'list';
  static IMG_PATH = 'img/';

  enable = 0;
  /** For platforms that show a line below the title. */
  share_desc?: string;

  constructor(
    public id = 0,
    public title = '',
    public img_url = '',
  ) {}

  /** The picture's address is relative to the file's folder. */
  static creatByJson({ id, en, img, t }: ShareRow): ShareRecord {
    const record = new ShareRecord(id, t, ShareRecord.IMG_PATH + img);
    record.enable = en;
    return record;
  }
}
