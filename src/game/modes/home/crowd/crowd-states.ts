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

/** Milliseconds for which soldiers pause at the finish line before they run to the docks. */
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

/** The crowd has reached the finish line: opens the merge board and sends each soldier to a dock of his own. */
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
    // The tutorial's hint to buy a soldier waits until the runners have claimed their docks: buying needs a free one.
    clock.once(BREATH, home, () => home.screen?.showHint(MERGE_HINT));
    startOwedMerge();
  }
}

export function leaveCrowd(runner: Node3D): void {
  const { transform, scene } = runner;
  if (!scene) return;
  // Stops the tween that stretches new members: its final scale is only right for children of the crowd's node.
  Tween.clearAll(runner);
  const place = transform.position.clone();
  scene.addChild(runner);
  transform.position = place;
  transform.localScale = new Vec3(SOLDIER_SIZE);
  const script = runner.getComponent(RoleScript);
  if (!script || script.isFinishIdle) return;
  // Clears the soldier's place in the formation, which he has left.
  script.target_pos = null;
  clock.once(BREATH, script, () => {
    if (!script.isDead()) script.goFinishRun();
  });
}

/** Does nothing: the battle is won by soldiers who have left the crowd. */
export class FSMPlayerWin extends BaseState<PlayerComp> {
  static readonly instance = new FSMPlayerWin();
}

export class FSMPlayerDead extends BaseState<PlayerComp> {
  static readonly instance = new FSMPlayerDead();

  override Enter(): void {
    MyS3D.g?.screen?.openFailUI();
  }
}
