/** Exports the game's classes, so that code outside the game can control and inspect it. */
import { ScreenBinders } from './screens/screen-binders';

export { CacheData } from './data/cache-data';
export { BuyNearTemp, RoleTemp, TowerTemp, WarTemp } from './data/design-rows';
export { MyDramaTemp } from './data/my-drama-temp';
export { FinishScript } from './modes/home/arena/finish-script';
export { SPDockScript } from './modes/home/arena/sp-dock-script';
export { CellScript } from './modes/home/board/cell-script';
export * from './modes/home/board/cell-states';
export { DockScript, FSMDockFSMBusy, FSMDockFSMFree } from './modes/home/board/dock-script';
export { Synthetic } from './modes/home/board/synthetic';
export * from './modes/home/crowd/crowd-states';
export { HexagonArmyCore } from './modes/home/crowd/hexagon-army-core';
export { PlayerComp } from './modes/home/crowd/player-comp';
export { RoleMoveCtrl } from './modes/home/crowd/role-move-ctrl';
export { BulletScript } from './modes/home/roles/bullets/bullet-script';
export * from './modes/home/roles/bullets/bullet-states';
export { EnemyScript } from './modes/home/roles/enemy-script';
export { HpBanner } from './modes/home/roles/hp-banner';
export { RoleMain } from './modes/home/roles/role-main';
export { RoleScript } from './modes/home/roles/role-script';
export {
  FSMFinishAttack as FSMEnemyFinishAttack,
  FSMFinishAttack as FSMRoleFinishAttack,
  FSMFinishIdle as FSMEnemyFinishIdle,
  FSMFinishIdle as FSMRoleFinishIdle,
  FSMFinishReady as FSMEnemyFinishReady,
  FSMFinishReady as FSMRoleFinishReady,
  FSMFinishWalk as FSMEnemyFinishWalk,
  FSMFinishWalk as FSMRoleFinishWalk,
} from './modes/home/roles/states/battle-states';
export { FSMEnemyDead } from './modes/home/roles/states/enemy-dead';
export * from './modes/home/roles/states/finish-states';
export { FSMRoleDead } from './modes/home/roles/states/role-dead';
export * from './modes/home/roles/states/track-states';
export { FSMRoleIdle as FSMEnemyIdle } from './modes/home/roles/states/track-states';
export { HomeSceneUI } from './modes/home/scene/home-scene-ui';
export { CardItem } from './modes/home/screens/cards/card-item';
export { CardUI } from './modes/home/screens/cards/card-ui';
export { NewCardUI } from './modes/home/screens/cards/new-card-ui';
export { HealthBanner } from './modes/home/screens/health-banner';
export { HomeUI } from './modes/home/screens/home-ui';
export { UnlockUI } from './modes/home/screens/unlock-ui';
export { UpGradeUI } from './modes/home/screens/up-grade-ui';
export { VideoMergeBanner } from './modes/home/screens/video-merge-banner';
export { GateSideScript } from './modes/home/track/gate-side-script';
export { MapScript } from './modes/home/track/map-script';
export {
  HorizontalObstacle,
  HorizontalObstacle_2,
  Moving_Saw_1,
  Moving_Spike_1,
  Saw,
  SpikeObstacle,
  Top_Silindir,
} from './modes/home/track/obstacles';
export { PropAd } from './modes/home/track/prop-ad';
export { ModeScene } from './modes/mode-scene';
export { BaseComp } from './modes/motion/base-comp';
export { BaseObstacle } from './modes/motion/base-obstacle';
export { FSMMoveAxle, FSMMoveAxleCycle, FSMMoveForward, MoveComp } from './modes/motion/move-comp';
export { FSMRotateAxle, FSMRotateAxleCycle, FSMRotatePendulum, RotateComp } from './modes/motion/rotate-comp';
export { ResultFailUI } from './modes/result/result-fail-ui';
export { ResultWinUI } from './modes/result/result-win-ui';
export * from './modes/tower/roles/hero-states';
export * from './modes/tower/roles/occupant-states';
export { TowerEnenyScript } from './modes/tower/roles/tower-enemy-script';
export { TowerMainRole } from './modes/tower/roles/tower-main-role';
export { TowerRoleScript } from './modes/tower/roles/tower-role-script';
export { TowerSceneUI } from './modes/tower/scene/tower-scene-ui';
export { TowerHomeUI } from './modes/tower/screens/tower-home-ui';
export { TowerTouchScript } from './modes/tower/screens/tower-touch-script';
export { TryUI } from './modes/tower/screens/try-ui';
export { chestScript, obstaclerotate, obstaclesaw } from './modes/tower/towers/moving-pieces';
export { TowerBuildScript } from './modes/tower/towers/tower-build-script';
export { TowerMapScript } from './modes/tower/towers/tower-map-script';
export { TowerRoomScript } from './modes/tower/towers/tower-room-script';
export { TowerTowerScript } from './modes/tower/towers/tower-tower-script';
export * from './modes/war/roles/enemy-states';
export * from './modes/war/roles/hero-states';
export { WarEnemyScript } from './modes/war/roles/war-enemy-script';
export { WarRoleScript } from './modes/war/roles/war-role-script';
export { WarChestScript } from './modes/war/rooms/war-chest-script';
export { WarDoorScript } from './modes/war/rooms/war-door-script';
export { WarMapScript } from './modes/war/rooms/war-map-script';
export { WarPropScript, WarSawScript } from './modes/war/rooms/war-prop-script';
export { GameSceneUI } from './modes/war/scene/game-scene-ui';
export { WarHomeUI } from './modes/war/screens/war-home-ui';
export { openChest } from './screens/chest/open-chest';
export { OpenChestUI } from './screens/chest/open-chest-ui';
export { RecordHintUI } from './screens/chest/record-hint-ui';
export { BannerDiamond, BannerGold } from './screens/currency-banners';
export { FButton } from './screens/f-button';
export { FComp } from './screens/f-comp';
export { FDialog } from './screens/f-dialog';
export { GoldAnim } from './screens/gold-anim';
export { ScreenBinders } from './screens/screen-binders';
export { CycleItem } from './screens/shop/cycle-item';
export { ShopEvent } from './screens/shop/shop-event';
export { ShopItem } from './screens/shop/shop-item';
export { ShopUI } from './screens/shop/shop-ui';
export { AddGoldUI } from './screens/small/add-gold-ui';
export { GiftStationUI } from './screens/small/gift-station-ui';
export { PrivacyUI } from './screens/small/privacy-ui';
export { SettingUI } from './screens/small/setting-ui';
export { TransUI } from './screens/small/trans-ui';
export { UiUtils } from './screens/utils/ui-utils';
export { ProbabilityUI } from './screens/wheel/probability-ui';
export { TurntableUI } from './screens/wheel/turntable-ui';
export { Global } from './settings/global';
export { Param } from './settings/param';
export { SwitchM0 } from './settings/switch-m0';
export { GameData } from './shared/game-data';
export { MyS3D } from './shared/my-s3d';
export { Utils } from './shared/utils';
export { GameConfig } from './start/game-config';
export { LoadingUI } from './start/loading-ui';
export { ui } from './start/scene-shells';
export { startGame } from './start/start-game';

/** Classes for the key display and the boxes of the chest screen, from the generated `ScreenBinders`. */
export const { BannerKey, ItemBox } = ScreenBinders.OpenChest;
