import { beforeAll, describe, expect, it, vi } from 'vitest';
import * as Ad from '../../../../ads';
import type { TrackRow } from '../../../../content/runner/tracks/track-row';
import { stage } from '../../../../display';
import { Vec3 } from '../../../../engine';
import * as W from '../../../../framework';
import { Animator, Node3D } from '../../../../scene3d';
import { packages, root, UIText } from '../../../../ui';
import { startShell, WATCHED } from '../../../screens/testing/screen-stage';
import { SwitchM0 } from '../../../settings/switch-m0';
import { GameData } from '../../../shared/game-data';
import { MyS3D } from '../../../shared/my-s3d';
import { prepareFiles } from '../../../testing/content-files';
import { playLive as play, play as playFrames } from '../../../testing/game-time';
import type { PlayerComp } from '../crowd/player-comp';
import { RoleScript } from '../roles/role-script';
import { HealthBanner } from '../screens/health-banner';
import { TestHome } from '../testing/home-level';
import { PropAd } from './prop-ad';

/** Fixed tracks for these tests, since the real ones may change. */
vi.mock('../../../../content/runner/tracks/tracks', async (original) => {
  const gates: TrackRow = {
    finish: 160.2,
    gates: '4+0',
    obstacles: 0,
    kinds: '20/2/1/1/0/0/1/1',
    track: '16.6 pair +3 x2; 51.1 pair +5 -3; 59.89 pickup at -2.1; 96.9 pair /2 +3; 128.3 pair -5 +3',
  };
  const saws: TrackRow = {
    finish: 160.2,
    gates: '0+1',
    obstacles: 2,
    kinds: '1',
    track: '11.83 gate +5 at 2.6; 22.08 saw at 2.8; 51.76 pickup at 2; 72.49 moving_saw_1',
    enemies: '134.7 (1)',
  };
  const { TRACKS } = await original<{ TRACKS: TrackRow[] }>();
  return { TRACKS: [gates, saws, ...TRACKS.slice(2)] };
});

beforeAll(prepareFiles);

/**
 * Lets the crowd run until it reaches z = `to`, with `side` from 1 (left on the track) to -1 (right). Returns the
 * number of living members.
 */
async function run({ crowd }: { crowd: PlayerComp }, side: number, to: number): Promise<number> {
  crowd.move_ctrl.setXY(0, 0);
  crowd.goRunning();
  crowd.ctrlMoveXY(side * -160, 0);
  while (crowd.role.transform.position.z < to && !crowd.isFinish() && !crowd.isDead()) await play(50);
  crowd.goStandby();
  await play(1500);
  return crowd.getCellListNum();
}

describe('a run', () => {
  it('changes the crowd at each gate and ends at the finish line', async () => {
    const level = await TestHome.open(1);
    const enemies = level.map.getChildByName('hp_enemy')!.children;
    const standing = () => enemies.filter(({ children }) => children.length > 0).length;
    // Pairs of gates on this track, the right gate first: +3 and x2, +5 and -3, /2 and +3, -5 and +3.
    expect(await run(level, -1, 20)).toBe(4);
    expect(await run(level, -1, 49)).toBe(9);
    expect(await run(level, 1, 100)).toBe(12);
    expect(standing()).toBeLessThan(20);
    expect(await run(level, 1, 130)).toBe(15);
    await run(level, 0, 200);
    expect(level.crowd.isFinish()).toBe(true);
    expect(level.home.shown).toEqual(['camera 1', 'merge']);
    expect(level.crowd.getCellNum()).toBe(0);
  });

  it.each([
    ['left', 0.16, 2],
    ['right', -0.16, 4],
  ])(
    'uses the gate on the %s if the soldier runs on that side, even close to the middle',
    async (_, side, count) => {
      expect(await run(await TestHome.open(1), side, 20)).toBe(count);
    },
  );

  it.each([
    [5, 2],
    [3, 0],
    [2, 1],
  ])(
    'of %i members has %i left after a gate of -3; the first survives a loss that is too large',
    async (size, left) => {
      const level = await TestHome.open(1, size);
      level.map.getChildByName('hp')!.children[0].children[0].removeSelf();
      expect(await run(level, 1, 57)).toBe(left);
      expect(level.home.shown).toEqual(left ? [] : ['fail']);
    },
  );

  it('loses members who run into an obstacle; the others close the gaps', async () => {
    // A saw stands on the left, behind the gate.
    const level = await TestHome.open(2, 7);
    level.map.getChildByName('hp')!.children[0].removeSelf();
    const left = await run(level, 0, 30);
    // Only the two members on the saw's side die: the others must not step into the saw to fill the gaps.
    expect(left).toBe(5);
    expect(level.crowd.cell_list.findIndex((member) => !member)).toBe(left);
    expect(level.crowd.getCellNum()).toBe(left);
  });

  it('upgrades the whole crowd once when it reaches the pickup', async () => {
    const offers = vi.fn();
    Ad.Var._SwitchM0 = { show_video_tip: 1, show_video_tip_rate: -1 } as never;
    Ad.Var.DebugWhite1 = true;
    const level = await TestHome.open(1, 5);
    vi.spyOn(level.home, 'ResModel').mockImplementation(() => {
      offers();
      TestHome.prototype.ResModel.call(level.home);
    });
    const markers = level.map.getChildByName('hp')!.children;
    const pickup = markers[markers.length - 1];
    for (const marker of markers.slice(0, -1)) marker.removeSelf();
    await run(level, -0.8, 62);
    expect([offers.mock.calls.length, GameData.isup, GameData.pasue]).toEqual([1, true, false]);
    expect(level.crowd.members.map(({ name }) => name)).toEqual(new Array(5).fill('Player2'));
    expect(pickup.children).toHaveLength(0);
  });

  it('resets the animation speed of a runner who returns to the pool', async () => {
    const { crowd } = await TestHome.open(1, 2);
    const [runner] = crowd.members;
    const animator = new Node3D().addComponent(Animator);
    runner.getComponent(RoleScript)!.anim = animator;
    crowd.goRunning();
    expect(animator.speed).toBe(1.5);
    W.Mem.rec(runner, { self: true, rcom: true });
    expect(animator.speed).toBe(1);
  });

  it('goes on with a touch when the pickup’s video never reports back; a late reward still upgrades', async () => {
    class NoPrompt extends Ad.SwitchM0 {
      static override show_video_tip = 1;
      static override show_video_tip_rate = -1;
    }
    Object.assign(Ad.Var, { _Param: Ad.Param, _Global: Ad.Global, _SwitchM0: NoPrompt, DebugWhite1: false });
    const level = await TestHome.open(1, 5);
    vi.spyOn(level.home, 'ResModel').mockImplementation(() => {});
    const videos = startShell(true);
    const markers = level.map.getChildByName('hp')!.children;
    for (const marker of markers.slice(0, -1)) marker.removeSelf();
    const done = run(level, -0.8, 62);
    while (!GameData.pasue) await play(50);
    await play(30_000);
    stage.fire('down');
    expect([GameData.pasue, GameData.isup]).toEqual([false, false]);
    await done;
    GameData.pasue = true;
    videos[0](WATCHED);
    expect([GameData.pasue, GameData.isup]).toEqual([true, true]);
  });

  it('opens no upgrade offer if its files load after the level has ended', async () => {
    packages.add({ name: 'UpGrade', items: { Main: { kind: 'component', width: 1, height: 1 } } });
    vi.spyOn(SwitchM0, 'showVideoTip').mockReturnValueOnce(true);
    const load = vi.spyOn(packages, 'load').mockImplementationOnce(() => {});
    const { home } = await TestHome.open(1);
    new Node3D().addComponent(PropAd).onTouch();
    Object.assign(home.screen, { disposed: true });
    load.mock.lastCall![1]();
    expect(root.children).toEqual([]);
  });

  it('takes along members who join right before or after the finish line', async () => {
    const { home, crowd } = await TestHome.open(1);
    home.addRoles(1);
    await play(32);
    const { G } = home.build;
    let arrive = () => {};
    vi.spyOn(home.build, 'G').mockImplementationOnce((...request) => {
      arrive = () => G.apply(home.build, request);
    });
    home.addRoles(1);
    await play(16);
    const runners = [...crowd.members];
    crowd.goFinish();
    await play(48);
    expect(runners.map(({ transform }) => transform.localScale.x)).toEqual([1.8, 1.8]);
    arrive();
    // There are no docks in this test, so all soldiers are removed after the finish.
    await play(1500);
    expect([crowd.getCellNum(), home.mArmy.getTeamByID(0)!.role_list]).toEqual([0, []]);
  });

  it('removes enemies that would stand below the camera of the board', async () => {
    const { map, crowd } = await TestHome.open(1);
    const [near, far] = map.getChildByName('hp_enemy')!.children;
    near.transform.position = new Vec3(0, 0, 160.2 - 6.4);
    crowd.goFinish();
    await play(1100);
    expect([near, far].map(({ children }) => children.length)).toEqual([0, 1]);
  });

  it('makes the number above the crowd transparent in front of obstacles, also moving ones', async () => {
    const { map, crowd } = await TestHome.open(2);
    const number = Object.assign(new HealthBanner(), { lb_hp: new UIText({ text: '' }) });
    number.initData(crowd.role);
    const blade = W.TR3.Find(map, 'moving_saw_1')!.children[0].getChildByName('Saw')!.transform;
    const { transform } = MyS3D.main!.camera;
    const isFaint = (x: () => number, z: number) => {
      playFrames(500, () => {
        crowd.role.transform.position = new Vec3(x(), 0, z);
        transform.position = new Vec3(x(), 7.5, z - 12.3);
      });
      return number.alpha < 0.5;
    };
    // Positions of the crowd: before the saw (x = 2.8, z = 22), before it but to one side, past it, and right at it.
    const saw = [
      [2.8, 12],
      [-2, 12],
      [2.8, 32],
      [2.8, 19],
    ].map(([x, z]) => isFaint(() => x, z));
    expect(saw).toEqual([true, false, false, false]);
    const sliding = [0, 4].map((beside) => isFaint(() => blade.position.x + beside, 62.5));
    expect(sliding).toEqual([true, false]);
    number.dispose();
  });

  it('keeps obstacles moving while it is paused', async () => {
    const { map } = await TestHome.open(2);
    const saw = W.TR3.Find(map, 'moving_saw_1')!.children[0].getChildByName('Saw')!.transform;
    GameData.pasue = true;
    const seen = new Set<number>();
    for (let i = 0; i < 70; i++) {
      await play(100);
      seen.add(Math.round(saw.localPositionX));
    }
    expect([Math.min(...seen), Math.max(...seen)]).toEqual([-4, 4]);
  });
});
