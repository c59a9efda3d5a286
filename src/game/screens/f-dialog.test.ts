import { beforeEach, expect, test } from 'vitest';
import { clock } from '../../engine';
import * as FGUI from '../../fgui';
import { packages, root, type Transition, type UIComponent } from '../../ui';
import { FDialog } from './f-dialog';

class FadingDialog extends FDialog {
  override ani_hide: Transition | null = null;
}
class FadingPanel extends FGUI.UIPanel {
  override ani_hide: Transition | null = null;
}

let time = 5000;

function play(milliseconds: number): void {
  for (const end = time + milliseconds; time < end; ) {
    time += 10;
    clock.begin();
    clock.runTimers();
  }
}

beforeEach(() => {
  clock.wallClock = () => time;
  play(10);
  FGUI.closeAll();
  const box = { kind: 'component', width: 100, height: 100 } as const;
  const main = { kind: 'component', name: 'main', item: 'Box' } as const;
  const cover = { kind: 'component', name: 'cover', item: 'Box' } as const;
  const steps = [{ part: 'main', value: 'alpha' as const, from: 1, to: 0, duration: 1 }];
  packages.add({
    name: 'Dialogs',
    items: {
      Box: box,
      Bare: box,
      Plain: { ...box, parts: [cover, main] },
      Both: { ...box, parts: [main], transitions: [{ name: 'ani_hide', steps }] },
    },
  });
});

const open = (item: string, type: new () => UIComponent) => root.add(packages.create('Dialogs', item, type)!);

/** Closes a screen several times in a row, and returns after each time whether it was gone. */
function closings(screen: UIComponent, times: number): boolean[] {
  return Array.from({ length: times }, () => {
    screen.dispose();
    return screen.disposed;
  });
}

test('a dialog shrinks before it disappears; closing it again speeds that up', () => {
  expect(closings(open('Bare', FDialog), 1)).toEqual([true]);
  expect(closings(open('Plain', FDialog), 2)).toEqual([false, true]);
  expect(closings(open('Both', FadingDialog), 3)).toEqual([false, false, true]);
  expect(closings(open('Both', FDialog), 2)).toEqual([false, true]);
  const dialog = open('Plain', FDialog) as FDialog;
  const size = () => [dialog.main?.scaleX, dialog.getChild('cover')?.alpha];
  expect(size()).toEqual([0, 0]);
  play(300);
  expect(size()).toEqual([1, 1]);
  clock.once(50, dialog, () => expect.unreachable('the timers of the dialog end when it is first closed'));
  dialog.dispose();
  play(200);
  // The background still blocks touches to the screen below.
  expect([dialog.disposed, dialog.touchable, dialog.main?.touchable]).toEqual([false, true, false]);
  play(100);
  expect(dialog.disposed).toBe(true);
});

test.each([
  ['Plain', FGUI.UIPanel, 300],
  ['Both', FadingPanel, 1100],
  ['Bare', FGUI.Window, 300],
])('a panel (%s) stays until its closing animation has ended', (item, type, needed) => {
  const panel = open(item, type);
  play(300);
  expect(closings(panel, 3)).toEqual([false, false, false]);
  play(needed);
  expect(panel.disposed).toBe(true);
});
