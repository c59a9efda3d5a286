interface Skin {
  price: string;
  /** Id of the item that counts the videos watched for this skin. */
  chip?: number;
  /** Resource id of the model, 1000 + item id by default. `icon` is "Player" + item id by default. */
  model?: number;
  icon?: string;
}

/** Soldier skins of the shop, by item id. Items 15 to 22 count watched videos; 23 to 36 are unused. */
const SKINS: Record<number, Skin | undefined> = {
  1: { price: 'init=0' },
  2: { price: 'diamond_cur=200' },
  3: { price: 'diamond_cur=500' },
  4: { price: 'video_chip=1', chip: 15 },
  5: { price: 'diamond_cur=800' },
  6: { price: 'video_chip=1', chip: 16 },
  7: { price: 'diamond_cur=800' },
  8: { price: 'video_chip=1', chip: 17 },
  9: { price: 'video_chip=1', chip: 18 },
  10: { price: 'video_chip=1', chip: 19 },
  11: { price: 'diamond_cur=800' },
  12: { price: 'video_chip=1', chip: 20 },
  13: { price: 'video_chip=1', chip: 21 },
  14: { price: 'video_chip=1', chip: 22 },
};
const LAST_ITEM = 36;

/** Scale of the soldier's model in the shop. The models of the later skins are larger, so they are scaled down. */
const previewScale = (skin: number) => (skin < 9 ? 1 : skin === 9 ? 0.8 : 0.7);

const emptyItem = (id: number) => ({
  id,
  or: 1,
  ty: 1,
  heid: '',
  n: '',
  ml: '' as number | '',
  ae: '',
  sr: 1,
  sid: 0,
  pt: '',
  cid: 0,
  mid: 0,
  ic: '',
  shs: 1,
  ct: 0,
  mx: 1,
  de: '',
  bg: '',
});

const skinItem = (id: number, { price, chip = id, model = 1000 + id, icon = `Player${id}` }: Skin) => ({
  ...emptyItem(id),
  ml: model,
  sid: 1,
  pt: price,
  cid: chip,
  ic: icon,
  shs: previewScale(id),
  ct: 1,
});

function item(id: number) {
  const skin = SKINS[id];
  const [owner] = Object.entries(SKINS).find(([, other]) => other?.chip === id) ?? [];
  if (skin && owner) throw new Error(`item ${id} is a skin and the chip of ${owner}`);
  if (skin) return skinItem(id, skin);
  return owner ? { ...emptyItem(id), ty: 2, mid: Number(owner) } : emptyItem(id);
}

/** Placeholder at index 0, so that every item's index equals its id. */
const zeroRow = () => ({
  ...emptyItem(0),
  or: 0,
  ty: 0,
  heid: 0,
  n: 0,
  ml: 0,
  sr: 0,
  pt: 0,
  ic: 0,
  mx: 0,
  de: 0,
  bg: 0,
});

/** All items: skins 1 to 14, the counters of watched videos, and spare rows. */
export const items = () => [zeroRow(), ...Array.from({ length: LAST_ITEM }, (_, i) => item(i + 1))];
