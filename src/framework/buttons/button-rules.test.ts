import { beforeEach, expect, test, vi } from 'vitest';
import { DisplayNode, TextNode } from '../../display';
import { Colors } from '../numbers/colors';
import { ButtonRules as Btn, ButtonState as BtnS, type ButtonSettings } from './button-rules';

let button: DisplayNode;
let label: TextNode;
let done: string[];
const note = (text: string) => () => void done.push(text);

beforeEach(() => {
  done = [];
  button = new DisplayNode();
  label = button.addChild(new DisplayNode()).addChild(new TextNode('Buy', { color: '#123456' }));
  label.name = 'name';
});

test('the first matching rule sets the look and the click handler', () => {
  const settings: ButtonSettings = {
    sjs: [
      { judge: false, s: BtnS.Hide },
      { judge: () => true, s: BtnS.Dark },
    ],
    msf: { func: note('action') },
    cef: note('extra'),
  };
  const darken = vi.spyOn(Colors, 'lighting').mockImplementation(() => {});
  Btn.set(button, settings);
  expect(darken).toHaveBeenCalledWith(button, undefined);
  expect([button.visible, label.color]).toEqual([true, '#123456']);
  button.fire('click');
  expect(done).toEqual(['extra']);
  settings.sjs = undefined;
  Btn.set(button, settings);
  button.fire('click');
  expect(done).toEqual(['extra', 'action', 'extra']);
});

test('a coloured label returns to its normal colour', () => {
  const settings: ButtonSettings = {};
  expect(Btn.refreshStyle(button, settings)).toBe(true);
  expect(label.color).toBe('#123456');
  Btn.set(button, settings);
  settings.sjs = [{ judge: true, s: BtnS.Color }];
  expect(Btn.refreshStyle(button, settings)).toBe(false);
  expect(label.color).toBe('#ff0000');
  settings.sjs = [];
  Btn.refreshStyle(button, settings);
  expect(label.color).toBe('#123456');
});

test('an action with a confirmation runs only once, even if confirmed twice', () => {
  const ask = vi.fn((answer: (agreed: boolean) => void) => {
    answer(true);
    answer(true);
  });
  const settings = {
    msf: { func: note('bought') },
    cmf: { func: ask },
    cef: note('extra'),
    cef_no_show: true,
  };
  Btn.set(button, settings);
  button.fire('click');
  expect([ask.mock.calls[0][1 as 0], done]).toEqual([settings, ['bought']]);
});
