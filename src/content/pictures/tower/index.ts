/*
 * Assigns the tower game's backdrops, rooms, roofs, flags and pickups to their picture files.
 * Roofs and flags come from one function each, called once per side with that side's colours.
 */
import { drawnJpg, drawnPng } from '../painting/drawn';
import type { PictureRow } from '../picture-row';
import { desert, snow, valley } from './landscapes';
import { axe, goldenHeart, hammer, heart, sword } from './pickups';
import { flag, roof, type SideColors } from './roofs';
import { litRoom, restRoom, towerFoot } from './rooms';

/**
 * Roof and flag of a side share these tones, so a change here keeps both matching.
 */
const blue: SideColors = { light: '#7fc0ff', main: '#2f8dff', dark: '#1860c8' };
const red: SideColors = { light: '#ff8f80', main: '#ff3b3b', dark: '#b91f35' };

/**
 * The encoder has to fit the file ending: drawnJpg for jpg, drawnPng for png.
 */
export const TOWER_PICTURES: PictureRow[] = [
  ['tower/env1.jpg', drawnJpg(valley, 1024)],
  ['tower/env2.jpg', drawnJpg(desert, 1024)],
  ['tower/env4.jpg', drawnJpg(snow, 1024)],
  ['tower/room.jpg', drawnJpg(restRoom, 512)],
  ['tower/room_0.jpg', drawnJpg(litRoom, 512)],
  ['tower/room_bottom.png', drawnPng(towerFoot, 512)],
  ['tower/room_blue.png', drawnPng(roof(blue), 512)],
  ['tower/room_red.png', drawnPng(roof(red), 512)],
  ['tower/qizhi_blue.png', drawnPng(flag(blue), 512)],
  ['tower/qizhi_red.png', drawnPng(flag(red), 512)],
  ['tower/Weapon_L1_1.png', drawnPng(sword, 512)],
  ['tower/wea1.png', drawnPng(axe, 256)],
  ['tower/wea3.png', drawnPng(hammer, 256)],
  ['tower/heart2.png', drawnPng(heart, 256)],
  ['tower/heart3.png', drawnPng(goldenHeart, 256)],
];
