import { expect, it } from 'vitest';
import * as W from '../../framework';
import { FramingTransposer } from './framing-transposer';

it('keeps the dead zone inside the soft zone when either is set', () => {
  const stage = new FramingTransposer();
  const soft = new W.Rect();
  stage.SoftGuideRect = new W.Rect(0.1, 0.3, 1, 0.2);
  expect(stage).toMatchObject({ m_ScreenX: 0.6, m_ScreenY: 0.4, m_SoftZoneWidth: 1, m_SoftZoneHeight: 0.8 });

  stage.OuterGuideRect = new W.Rect(0.2, 0.1, 0.8, 0.8);
  expect(stage).toMatchObject({ m_DeadZoneWidth: 0.8, m_BiasX: 0, m_BiasY: expect.closeTo(1 / 6) });
  stage.GetHardGuideRect(soft);
  expect([soft.x, soft.y, soft.xMax, soft.yMax]).toEqual([0.2, 0.1, 1, 0.9].map((v) => expect.closeTo(v)));
});

it('mirrors the offset when reading a scene file, but not when cloning', () => {
  const [read, clone] = [new FramingTransposer(), new FramingTransposer()];
  read._parse({ m_TrackedObjectOffset: { x: 1, y: 2, z: 3 } });
  read._cloneTo(clone);
  expect(clone.m_TrackedObjectOffset).toMatchObject({ x: -1, y: 2, z: 3 });
});
