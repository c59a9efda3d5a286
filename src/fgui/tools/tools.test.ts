import { expect, test, vi } from 'vitest';
import { Controller, root, UIButton, UIComponent } from '../../ui';
import * as Tools from '.';

function member(name: string): UIButton {
  const button = new UIButton();
  button.name = name;
  button.addController(new Controller({ name: 'select', pages: 2 }));
  return button;
}

test('only one tab of a group is selected', () => {
  const parent = new UIComponent();
  const tabs = ['tab0', 'other', 'tab1', 'tab2'].map((name) => parent.add(member(name)));
  const group = new Tools.TabGroup({ parent, reg: /^tab/ });
  const pages = () => tabs.map((tab) => tab.getController('select')!.index);
  expect([pages(), group.index]).toEqual([[1, 0, 0, 0], 0]);
  group.onSelect = vi.fn();
  group.onUnSelect = vi.fn();
  tabs[3].fire('click');
  expect([pages(), group.index, group.selected === tabs[3]]).toEqual([[0, 0, 0, 1], 2, true]);
  expect(vi.mocked(group.onSelect).mock.calls).toEqual([[2, tabs[3]]]);
  expect(vi.mocked(group.onUnSelect).mock.calls.map(([index]) => index)).toEqual([0, 1]);
  expect(new Tools.TabGroup({ list: [] }).selected).toBe(null);
});

test('a hit test includes the edges of the box, with any anchor', () => {
  const object = root.add(new UIComponent());
  object.setSize(100, 40);
  object.setXY(200, 100);
  const hits = (...places: [number, number][]) => places.map(([x, y]) => Tools.hitTest({ x, y }, object));
  expect(hits([200, 100], [300, 140], [199, 100], [301, 140])).toEqual([true, true, false, false]);
  object.pivotX = object.pivotY = 0.5;
  object.pivotIsAnchor = true;
  expect(hits([150, 100], [149, 100], [250, 120], [250, 121])).toEqual([true, false, true, false]);
  const names: string[] = [];
  object.add(member('a')).add(member('b'));
  object.add(member('c'));
  Tools.walkChildren(object, ({ name }) => names.push(name));
  expect(names).toEqual(['a', 'b', 'c']);
  object.dispose();
});

test('a popup appears below its target if there is room, else above', () => {
  const screen = root.add(new UIComponent());
  screen.order = 7;
  const target = screen.add(new UIComponent());
  target.setSize(80, 50);
  const popup = new UIComponent();
  popup.setSize(200, 120);
  const at = (x: number, y: number, direction?: 'up') => {
    target.setXY(x, y);
    root.showPopup(popup, target, direction);
    return [popup.x, popup.y];
  };
  expect([at(30, 300), popup.order, popup.parent === root]).toEqual([[30, 350], 7, true]);
  expect(at(root.width - 90, 300)).toEqual([root.width - 210, 350]);
  expect(at(30, root.height - 60)).toEqual([30, root.height - 181]);
  expect(at(30, 40, 'up')).toEqual([70, 0]);
  // Anchored at its bottom edge, the popup extends upwards, so it fits although the target is near the stage's lower
  // edge.
  Object.assign(popup, { pivotY: 1, pivotIsAnchor: true });
  expect(at(30, root.height - 60)).toEqual([30, root.height - 10]);
  const second = new UIComponent();
  root.showPopup(second);
  root.hidePopup(popup);
  expect([popup.parent, second.parent]).toEqual([null, null]);
  screen.dispose();
});
