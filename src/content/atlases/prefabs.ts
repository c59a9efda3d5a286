import type { PrefabFile } from '../../display';

/** Amount of a currency with an icon. Flying coins become children of the node `zone_fly`. */
export const currencyBanner: PrefabFile = {
  type: 'Sprite',
  props: { name: 'banner_gold', width: 105, height: 41 },
  loadList: ['home/jibk.png', 'home/zuanshi.png'],
  child: [
    { type: 'Image', props: { width: 120, height: 41, skin: 'home/jibk.png', sizeGrid: '19,19,21,20' } },
    {
      type: 'Label',
      props: {
        name: 'num',
        x: 41,
        y: 20,
        anchorX: 0.5,
        anchorY: 0.5,
        width: 82,
        height: 41,
        text: '99999',
        font: 'Arial',
        fontSize: 24,
        bold: true,
        color: '#33145c',
        align: 'center',
        valign: 'middle',
      },
    },
    { type: 'Sprite', props: { name: 'zone_fly', x: 96, y: 20, width: 34, height: 27 } },
    {
      type: 'Image',
      props: {
        name: 'icon',
        x: 96,
        y: 20,
        anchorX: 0.5,
        anchorY: 0.5,
        width: 34,
        height: 30,
        skin: 'home/zuanshi.png',
      },
    },
  ],
};

/** Sign above a point in the 3D world. This point is the pivot, which lies below the picture. */
export const resourceBillboard: PrefabFile = {
  type: 'Image',
  props: {
    name: 'root',
    x: 55,
    y: 180,
    pivotX: 55,
    pivotY: 180,
    width: 109,
    height: 76,
    skin: 'img/billboard/yxz_k1.png',
  },
  loadList: ['img/billboard/yxz_k1.png', 'img/billboard/RockResourceUI.png'],
  child: [
    {
      type: 'Image',
      props: {
        name: 'img_icon',
        x: 86,
        y: 25,
        anchorX: 0.5,
        anchorY: 0.5,
        scaleX: 0.5,
        scaleY: 0.5,
        skin: 'img/billboard/RockResourceUI.png',
      },
    },
    {
      type: 'Label',
      props: {
        name: 'lab_num',
        x: 1,
        y: 14,
        width: 132,
        height: 80,
        scaleX: 0.5,
        scaleY: 0.5,
        text: '2.5K',
        font: 'Arial',
        fontSize: 48,
        color: '#000000',
        align: 'right',
        stroke: 3,
        strokeColor: '#ffffff',
      },
    },
  ],
};
