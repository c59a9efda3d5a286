import { expect, test } from 'vitest';
import * as Ad from '../index';
import { startLayer } from '../testing/test-layer';
import { parseEventValue } from './switch-record';

const entry = (eventId: unknown, eventValue: unknown, eventSwitch: unknown = true) => ({
  eventId,
  eventSwitch,
  eventValue,
});

test.each([
  [undefined, 0],
  ['', 0],
  ['true', 1],
  ['false', 0],
  [true, 1],
  [' 12 ', 12],
  ['[1,2]', [1, 2]],
  ['abc', 'abc'],
  [7, 7],
])('the switch value %j is read as %j', (value, read) => {
  expect(parseEventValue(value)).toEqual(read);
});

test.each([
  ['a record', (data: object) => data],
  ['JSON text', (data: object) => JSON.stringify(data)],
  ['a reply with JSON text in it', (data: object) => ({ value: JSON.stringify(data) })],
])('switches arrive as %s, each with its state and raw value', (_form, wrap) => {
  const { requests, SwitchM0 } = startLayer();
  const events = [
    entry('AD_10', '80', '1'),
    null,
    entry('', 3),
    entry('AD_6', '1', false),
    entry('brand_new', 4),
  ];
  requests[0].succeed(wrap({ customEvents: events }));
  expect({ ...SwitchM0 }).toMatchObject({
    AD_10_switch: 1,
    AD_10_value: '80',
    AD_10: 80,
    AD_6_switch: 0,
    AD_6: 1,
    brand_new: 4,
  });
  expect(Ad.SwitchM0.AD_10).toBe(0);
});

test('switch names that would overwrite functions or built-in members are skipped', () => {
  const { requests, SwitchM0 } = startLayer();
  const names = [
    'showOpenBox',
    'refreshSwitch',
    'isSwitchName',
    '__proto__',
    'prototype',
    'name',
    'length',
    'call',
  ];
  const events = names.map((name) => entry(name, { open_box_grade: 1 }));
  requests[0].succeed({ customEvents: [...events, entry('shop_video', 1)] });
  expect(Object.getPrototypeOf(SwitchM0)).toBe(Ad.SwitchM0);
  expect(SwitchM0.showOpenBox()).toBe(false);
  expect(SwitchM0.shop_video).toBe(1);
});

test.each([
  ['a record without a list', {}],
  ['invalid JSON', '{'],
  ['nothing', null],
  ['a number instead of the list', { customEvents: 5 }],
])('%s as a reply keeps the defaults, and `onSwitchComp` runs once', (_case, reply) => {
  let completed = 0;
  const { requests, SwitchM0 } = startLayer({ options: { onSwitchComp: () => completed++ } });
  expect(completed).toBe(0);
  requests[0].succeed(reply);
  expect(completed).toBe(1);
  expect(SwitchM0.open_box_grade).toBe(99);
});

test('after a launch from an advert its switch values override the remote ones', () => {
  const { requests, SwitchM0, Global } = startLayer();
  Global.is_oppo_ad = true;
  requests[0].succeed({ customEvents: [entry('normal_screen', 0), entry('physical_power', 9)] });
  expect({ ...SwitchM0 }).toMatchObject({ normal_screen: 1, show_video_tip_rate: 0, physical_power: 9 });
});
