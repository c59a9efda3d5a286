import { expect, it } from 'vitest';
import { clock, Handler, Tween, Vec3, Vec4 } from '../../engine';
import { passTime as frame, holdClock } from '../../engine/testing/held-clock';
import { Material, Node3D, PlainMaterial } from '../../scene3d';
import { TweenShortcuts as DTw } from './tween-shortcuts';

holdClock();

it('hops to a world position, even under a moved and rotated parent', () => {
  const parent = new Node3D();
  parent.transform.localPosition = new Vec3(1, 1, 1);
  parent.transform.localRotationEuler = new Vec3(0, 90, 0);
  const node = parent.addChild(new Node3D());
  node.transform.position = new Vec3(0, 0, 0);
  const heights: number[] = [];
  let landed = '';
  DTw.Jump(node, { x: 3, y: 2, z: 6 }, 5, 3, 900, () => {
    landed = Vec3.DStr(node.transform.position);
  });
  for (let i = 0; i < 92; i++) {
    frame(10);
    heights.push(node.transform.position.y);
  }
  expect(landed).toBe('[ 3.0000 2.0000 6.0000 ]');
  const peaks = heights.filter((y, i) => y > heights[i - 1] && y > heights[i + 1]);
  expect(peaks.length).toBe(3);
  expect(heights.slice(-1)[0]).toBeCloseTo(2);
  expect(clock.pending).toBe(0);
});

it('calls back exactly at the target after the last hop, even at frames of 16.6 ms', () => {
  const node = new Node3D();
  const sprite = { x: 0, y: 100 };
  const ends: string[] = [];
  DTw.Jump(node, { x: 3, y: 1, z: 0 }, 4, 3, 700, () => ends.push(Vec3.DStr(node.transform.position)));
  DTw.Jump2D(sprite, { x: 50, y: 80 }, 40, 3, 700, () => ends.push(sprite.y.toFixed(3)));
  for (let i = 0; i < 43; i++) frame(16.6);
  expect(ends).toEqual(['[ 3.0000 1.0000 0.0000 ]', '80.000']);
});

it('hops upwards on the 2D stage', () => {
  const sprite = { x: 0, y: 100 };
  DTw.Jump2D(sprite, { x: 50, y: 100 }, 40, 0, 200);
  frame(100);
  expect([sprite.x, sprite.y]).toEqual([25, 60]);
  frame(100);
  expect([sprite.x, sprite.y]).toEqual([50, 100]);
});

it('moves nodes and tints materials, one way or there and back', () => {
  const node = new Node3D();
  const move = DTw.Move(node, new Vec3(2, 4, 6), 100);
  DTw.Loops(move, 2, 1);
  const effect = PlainMaterial.of('Effect');
  DTw.Color(effect, { x: 0, y: 0.5, z: 1 }, 100);
  frame(100);
  expect(Vec3.DStr(node.transform.position)).toBe('[ 2.0000 4.0000 6.0000 ]');
  expect(effect.color).toMatchObject({ x: 0, y: 0.5, z: 1, w: 1 });
  frame(100);
  expect(Vec3.isZero(node.transform.position)).toBe(true);
  node.destroy();
  DTw.LScale(node, new Vec3(2), 100);
  frame(10);
  expect(clock.pending).toBe(0);
});

it('moves to the position passed, even if the vector changes afterwards', () => {
  const [first, second, third] = [new Node3D(), new Node3D(), new Node3D()];
  const place = new Vec3(1, 0, 0);
  const line = DTw.NewSeq();
  DTw.Move(first, place, 100);
  DTw.A_Move(line, third, place, 100);
  place.x = 2;
  DTw.Move(second, place, 100);
  DTw.A_Move(line, third, place, 100);
  place.x = 3;
  DTw.Play(line);
  const reached = [50, 100, 50].map((ms) => {
    frame(ms);
    return [first, second, third].map(({ transform }) => transform.position.x);
  });
  expect(reached.slice(1)).toEqual([
    [1, 2, 1.5],
    [1, 2, 2],
  ]);
});

it('calls each timeline callback once, at its mark or at the end', () => {
  const seen: string[] = [];
  const target = { scale: 1, x: 0 };
  const line = DTw.NewSeq();
  DTw.A_FOV(line, { fieldOfView: 60 }, 30, 50);
  DTw.A_Cb(line, 'turn', null, () => seen.push('turn'));
  DTw.A_Cb(line, 'other', null, () => seen.push('other'));
  DTw.OnCom(line, null, () => seen.push('end'));
  DTw.Play(line);
  for (let i = 0; i < 8; i++) frame(10);
  expect(seen).toEqual(['turn', 'other', 'end']);
  Tween.to(target, { x: 1 }, 10).update = new Handler(null, () => seen.push('step'));
  DTw.Kill(target);
  frame(10);
  expect(seen.length).toBe(3);
});

it('tints a material by the property that its class uses', () => {
  class Figure extends Material {
    get _BaseTint() {
      return this.getVector('_BaseTint')!;
    }
    set _BaseTint(value) {
      this.setVector('_BaseTint', value);
    }
  }
  const figure = new Figure();
  figure.setVector('_BaseTint', [1, 1, 1, 0]);
  DTw.Color(figure, new Vec3(0, 0.5, 1), 100);
  frame(100);
  expect([figure._BaseTint, 'color' in figure]).toEqual([new Vec4(0, 0.5, 1, 0), false]);
});
