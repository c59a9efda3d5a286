import { clock, Tween, Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import type { Node3D } from '../../../../scene3d';
import { BaseState } from '../../../shared/base-state';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { PLAYER_TEAM, rolesOf } from '../../../shared/teams';
import { startOwedMerge } from '../board/auto-merge';
import { RoleScript } from '../roles/role-script';
import { SOLDIER_SIZE } from '../roles/soldier-size';
import { FINISH_CAMERA } from '../scene/cameras';
import type { PlayerComp } from './player-comp';

/** Milliseconds that the crowd stands at the line before it walks on. */
const BREATH = 100;
const MERGE_HINT = 1;

const step = new Vec3();

function eachMember(crowd: PlayerComp, act: (member: RoleScript) => void): void {
  for (const child of [...crowd.owner.children]) {
    const member = child.getComponent(RoleScript);
    if (member) act(member);
  }
}

export class FSMPlayerIdle extends BaseState<PlayerComp> {
  static readonly instance = new FSMPlayerIdle();
}

export class FSMPlayerStandy extends BaseState<PlayerComp> {
  static readonly instance = new FSMPlayerStandy();

  override Enter(crowd: PlayerComp): void {
    eachMember(crowd, (member) => member.goStandby());
  }
}

export class FSMPlayerWalk extends BaseState<PlayerComp> {
  static readonly instance = new FSMPlayerWalk();

  override Enter(crowd: PlayerComp): void {
    eachMember(crowd, (member) => member.goRuning());
  }

  override Execute({ owner, move_speed }: PlayerComp): void {
    step.setValue(0, 0, move_speed * W.FPS.delta * 0.001);
    Vec3.transformQuat(step, owner.transform.localRotation, step);
    Vec3.add(owner.transform.localPosition, step, step);
    owner.transform.localPosition = step;
  }
}

/** From the finish line on the soldiers are on their own. */
export class FSMPlayerFinish extends BaseState<PlayerComp> {
  static readonly instance = new FSMPlayerFinish();

  override Enter(_crowd: PlayerComp): void {
    const home = MyS3D.g;
    if (!home) return;
    home.showVrturCamera(FINISH_CAMERA);
    home.screen?.showMerge();
    home.map_sc?.clearLine();
    GameData.isFinish = true;
    GameData.game_merge = true;
    const runners = [...rolesOf(PLAYER_TEAM)];
    for (const cell of W.Tag.Fs('cell_in_dock') ?? []) home.mArmy.addRole(PLAYER_TEAM, cell);
    for (const runner of runners) leaveCrowd(runner);
    // They have claimed their docks by then: on a full board nothing can be bought.
    clock.once(BREATH, home, () => home.screen?.showHint(MERGE_HINT));
    startOwedMerge();
  }
}

export function leaveCrowd(runner: Node3D): void {
  const { transform, scene } = runner;
  if (!scene) return;
  // A newcomer still stretches, at the size that he has within the crowd.
  Tween.clearAll(runner);
  const place = transform.position.clone();
  scene.addChild(runner);
  transform.position = place;
  transform.localScale = new Vec3(SOLDIER_SIZE);
  const script = runner.getComponent(RoleScript);
  if (!script || script.isFinishIdle) return;
  // Its place in the formation means nothing outside of the crowd.
  script.target_pos = null;
  clock.once(BREATH, script, () => {
    if (!script.isDead()) script.goFinishRun();
  });
}

/** The crowd has no part in the victory: the battle is won by soldiers who have left it. */
export class FSMPlayerWin extends BaseState<PlayerComp> {
  static readonly instance = new FSMPlayerWin();
}

export class FSMPlayerDead extends BaseState<PlayerComp> {
  static readonly instance = new FSMPlayerDead();

  override Enter(): void {
    MyS3D.g?.screen?.openFailUI();
  }
}
