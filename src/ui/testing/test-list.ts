import type { ListPart } from '../package-file';
import { packages } from '../packages';
import { UIComponent } from '../ui-component';
import type { UIList } from '../ui-list';
import { root } from '../ui-root';
import { addPackage } from './test-stage';

/** Opens a screen with a list of 300 x 200 at the left top corner of the stage. Its entries are 100 x 100. */
export function openList(more: Partial<ListPart>, count = 0): { list: UIList; screen: UIComponent } {
  const box = (name: string) => ({ kind: 'box', name, width: 8, height: 8, style: {} }) as const;
  addPackage({
    Entry: { kind: 'component', as: 'button', width: 100, height: 100 },
    Gap: { kind: 'component', width: 300, height: 60 },
    Bar: { kind: 'component', width: 8, height: 8, parts: [box('grip')] },
    Main: {
      kind: 'component',
      width: 640,
      height: 1138,
      controllers: [{ name: 'page', pages: 3 }],
      parts: [{ kind: 'list', name: 'list', item: 'Entry', width: 300, height: 200, ...more }],
    },
  });
  const screen = root.add(packages.create('Test', 'Main', UIComponent)!);
  const list = screen.getChild('list') as UIList;
  list.count = count;
  return { screen, list };
}
