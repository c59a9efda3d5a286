/** Price and chip item of the soldier skins 1 to 14. */
const SKINS: readonly (readonly [price: string, chip: number])[] = [
  ['init=0', 1],
  ['diamond_cur=200', 2],
  ['diamond_cur=500', 3],
  ['video_chip=1', 15],
  ['diamond_cur=800', 5],
  ['video_chip=1', 16],
  ['diamond_cur=800', 7],
  ['video_chip=1', 17],
  ['video_chip=1', 18],
  ['video_chip=1', 19],
  ['diamond_cur=800', 11],
  ['video_chip=1', 20],
  ['video_chip=1', 21],
  ['video_chip=1', 22],
];
const LAST_ITEM = 36;

/** The models grow with their level: the shop shows the large ones smaller. */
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

const skin = (id: number) => ({
  ...emptyItem(id),
  ml: 1000 + id,
  sid: 1,
  pt: SKINS[id - 1][0],
  cid: SKINS[id - 1][1],
  ic: `Player${id}`,
  shs: previewScale(id),
  ct: 1,
});

function item(id: number) {
  if (id <= SKINS.length) return skin(id);
  const owner = SKINS.findIndex(([, chip]) => chip === id) + 1;
  return owner > 0 ? { ...emptyItem(id), ty: 2, mid: owner } : emptyItem(id);
}

/** Never an item; keeps the position of a row equal to its id. */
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

/** Skins 1 to 14, the chips of those that are won by videos, and spare rows. */
export const items = () => [zeroRow(), ...Array.from({ length: LAST_ITEM }, (_, i) => item(i + 1))];
