import { describe, expect, it } from 'vitest';
import { Handler } from '../handler';
import { Quat, Vec3 } from '../math';
import { clock } from '../runtime';
import { passTime as frame, holdClock } from '../testing/held-clock';
import { eases, Timeline, Tween } from '.';

holdClock();

/** A transform whose getters and setters copy vectors, so that only assigned values count. */
function node() {
  const world = new Vec3(0, 0, 0);
  const local = new Vec3(0, 0, 0);
  const turn = new Quat();
  return {
    destroyed: false,
    transform: {
      get position() {
        return world.clone();
      },
      set position(v: Vec3) {
        v.cloneTo(world);
      },
      get localPositionY() {
        return local.y;
      },
      set localPositionY(y: number) {
        local.y = y;
      },
      get rotation() {
        return turn.clone();
      },
      set rotation(q: Quat) {
        q.cloneTo(turn);
      },
    },
  };
}

describe('Tween', () => {
  it('reads its start values after the delay, ends exactly, and can be followed by another tween', () => {
    const target = { x: 0 };
    const seen: string[] = [];
    Tween.to(
      target,
      { x: 10 },
      100,
      null,
      () => {
        seen.push(`done at ${target.x}`);
        Tween.to(target, { x: 0 }, 100, null, () => seen.push(`back at ${target.x}`));
      },
      50,
    );
    frame(40);
    expect(target.x).toBe(0);
    target.x = 6;
    frame(60);
    expect(target.x).toBe(8);
    frame(70);
    expect(target.x).toBe(10);
    frame(50);
    expect(target.x).toBe(5);
    frame(500);
    frame(500);
    expect(seen).toEqual(['done at 10', 'back at 0']);
  });

  it('moves transform members through their setters', () => {
    const sprite = node();
    const half = new Quat();
    Quat.createFromAxisAngle(Vec3.UP, Math.PI / 2, half);
    Tween.to(sprite, { position: { x: 2, y: 4, z: 6 }, localPositionY: 3, rotation: half }, 100);
    frame(50);
    expect(sprite.transform.position).toEqual(new Vec3(1, 2, 3));
    expect(Quat.Angle(Quat.I, sprite.transform.rotation)).toBeCloseTo(45, 3);
    frame(50);
    expect(sprite.transform.position).toEqual(new Vec3(2, 4, 6));
    expect(sprite.transform.localPositionY).toBe(3);
    Tween.to(sprite, { positionY: 0 }, 100);
    frame(50);
    expect(sprite.transform.position).toEqual(new Vec3(2, 2, 6));
    Tween.clearAll(sprite);
  });

  it('plays every second pass backwards, while the reported ratio rises in both', () => {
    const target = { x: 0 };
    const ratios: number[] = [];
    let done = 0;
    const tween = Tween.to(target, { x: 8 }, 100, null, () => done++, 100);
    tween.repeat = 2;
    tween._m = 1;
    tween.update = new Handler(null, (ratio: number, extra: string) => ratios.push(ratio + extra.length), [
      '',
    ]);
    const xs = [100, 25, 75, 0, 25, 75, 50].map((ms) => {
      frame(ms);
      return target.x;
    });
    expect(xs).toEqual([0, 2, 8, 8, 6, 0, 0]);
    expect(ratios).toEqual([0, 0.25, 1, 0, 0.25, 1]);
    expect(done).toBe(1);
  });

  it('keeps other changes to the property if it is relative, in every pass', () => {
    const sprite = node();
    const hop = Tween.to(sprite, { localPositionY: 2 }, 100, eases.quadOut, null, 30);
    hop._R = true;
    hop._m = 1;
    hop.repeat = 3;
    let highest = 0;
    for (let i = 0; i < 40; i++) {
      frame(10);
      if (i === 15) sprite.transform.localPositionY += 5;
      highest = Math.max(highest, sprite.transform.localPositionY);
    }
    expect([highest, sprite.transform.localPositionY]).toEqual([expect.closeTo(7), expect.closeTo(7)]);
  });

  it('ends without its callback when it is cleared or replaced, or its target is destroyed', () => {
    const done: string[] = [];
    const cleared = { x: 0 };
    const covered = { x: 0 };
    const sprite = node();
    Tween.to(cleared, { x: 1 }, 100, null, () => done.push('cleared'));
    Tween.to(covered, { x: 1 }, 100, null, () => done.push('covered'));
    Tween.to(sprite, { localPositionY: 1 }, 100, null, () => done.push('destroyed'));
    frame(50);
    Tween.clearAll(cleared);
    Tween.to(covered, { x: 0 }, 100, null, () => done.push('covering'), 0, true);
    sprite.destroyed = true;
    frame(200);
    expect([done, cleared.x, covered.x, sprite.transform.localPositionY]).toEqual([
      ['covering'],
      0.5,
      0,
      0.5,
    ]);
    expect(clock.pending).toBe(0);
  });

  it('shows the first value of `from` at once, and stands still while paused', () => {
    const target = { x: 4 };
    const tween = Tween.from(target, { x: 0 }, 100);
    expect(target.x).toBe(0);
    frame(50);
    tween.pause();
    frame(500);
    expect(target.x).toBe(2);
    tween.resume();
    frame(25);
    expect(target.x).toBe(3);
    tween.restart();
    expect(target.x).toBe(0);
    frame(75);
    expect(target.x).toBe(3);
    frame(25);
    expect([target.x, tween.active]).toEqual([4, false]);
  });
});

describe('Timeline', () => {
  it('runs tweens and labels in order, and fires "complete" after the last value', () => {
    const target = { x: 0, y: 0 };
    const seen: string[] = [];
    const line = new Timeline();
    line.to(target, { x: 10 }, 100).label('middle').to(target, { y: 10 }, 100, null, -50);
    line.on('label', null, (name?: string) => seen.push(`${name} ${target.x} ${target.y}`));
    line.on('complete', null, () => seen.push(`complete ${target.x} ${target.y}`));
    line.play();
    for (const ms of [20, 40, 40]) frame(ms);
    line.pause();
    frame(1000);
    expect([target.x, target.y]).toEqual([10, 5]);
    line.play();
    for (const ms of [30, 30, 30]) frame(ms);
    expect(seen).toEqual(['middle 10 5', 'complete 10 10']);
    expect(clock.pending).toBe(0);
  });

  it('plays again from the first values of all properties', () => {
    const target = { x: 0, y: 5 };
    const line = new Timeline();
    line.to(target, { x: 10 }, 100).to(target, { x: 4, y: 0 }, 100);
    const ends: number[][] = [];
    line.on('complete', null, () => {
      ends.push([target.x, target.y]);
      line.play();
    });
    line.play();
    for (let i = 0; i < 10; i++) frame(25);
    expect([ends.length, target]).toEqual([1, { x: 5, y: 5 }]);
    for (let i = 0; i < 6; i++) frame(25);
    expect(ends).toEqual([
      [4, 0],
      [4, 0],
    ]);
    // This frame is as long as the whole timeline.
    frame(200);
    expect(ends[2]).toEqual([4, 0]);
    line.destroy();
    expect(clock.pending).toBe(0);
  });
});

it('eases begin at the start value, end at the end value, and overshoot only if they should', () => {
  for (const [name, ease] of Object.entries(eases)) {
    expect(ease(0, 2, 3, 100), name).toBeCloseTo(2);
    expect(ease(100, 2, 3, 100), name).toBeCloseTo(5);
  }
  expect(eases.backIn(30, 0, 1, 100)).toBeLessThan(0);
  expect(eases.backOut(70, 0, 1, 100)).toBeGreaterThan(1);
  expect(eases.elasticOut(15, 0, 1, 100)).toBeGreaterThan(1.2);
});
