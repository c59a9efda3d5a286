import * as Ad from '../../../../ads';
import * as W from '../../../../framework';
import { openOver } from '../../../screens/open-over';
import { ScreenBinders } from '../../../screens/screen-binders';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { bindButtons, commonButtons } from '../../mode-screen';
import { takeAutoMerge } from '../board/auto-merge';
import { mayAddSoldier } from '../board/free-dock';
import type { HomeUI } from './home-ui';
import { videoSoldier } from './video-soldier';

const GOLD = 0;

/** Connects the buttons of the Home screen to their actions. */
export function bindHomeButtons(screen: HomeUI): void {
  bindButtons([
    ...commonButtons(screen, screen.banner_gold, GOLD),
    [screen.btn_start, () => screen.onBtnStart()],
    [screen.btn_start2, () => screen.onBtnStartAttack()],
    [screen.btn_add_jin, () => screen.onBtnAddRole(1)],
    [screen.btn_add_yuan, () => screen.onBtnAddRole(2)],
    [screen.btn_videoadd, addVideoSoldier],
    [screen.videoMergeBanner, buyAutoMerge],
    [screen.btn_game1, () => screen.onBtnGame1()],
    [screen.btn_tower, () => screen.onBtnTower()],
    [screen.btn_handbook, () => openOver(screen.btn_handbook, ScreenBinders.Card.CardUI.Path)],
    [screen.flyvideobox, () => screen.onBtnNewCard()],
    [screen.btn_test1, () => changeGrade(screen, 1)],
    [screen.btn_test2, () => changeGrade(screen, -1)],
  ]);
}

function addVideoSoldier(): void {
  const home = MyS3D.g;
  if (!home || !mayAddSoldier()) return;
  const { build } = home;
  Ad.showVideoAd(() => home.takePaidSoldier(videoSoldier(), 'playMuc', build));
}

function buyAutoMerge(): void {
  if (GameData.Auto_Merge) return;
  Ad.showVideoAd(takeAutoMerge);
}

/** For developers: goes to the next or the previous level. */
function changeGrade(screen: HomeUI, step: number): void {
  W.ICache.setGrade(Math.max(1, W.ICache.getGrade() + step));
  W.ICache.saveData();
  screen.onBtnRecScene();
}
