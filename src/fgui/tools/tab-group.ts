import { UIButton, UIComponent, type UIObject } from '../../ui';
import { onClick } from '../clicks';

interface Options {
  list?: UIObject[];
  /** Its children are the members; with `reg` only those whose name matches. */
  parent?: UIComponent;
  reg?: RegExp;
  /** Name of the members' controller that shows the choice: page 1 chosen. Default "select". */
  ctr?: string;
}

type Told = ((index: number, member: UIObject) => void) | null;

/** Of several buttons one is chosen. */
export class TabGroup {
  readonly buttons: UIObject[];
  readonly ctr: string;
  selected: UIObject | null = null;
  index = -1;
  onSelect: Told = null;
  onUnSelect: Told = null;

  constructor({ list, parent, reg, ctr = 'select' }: Options) {
    this.buttons = list ?? parent?.children.filter(({ name }) => !reg || reg.test(name)) ?? [];
    this.ctr = ctr;
    this.buttons.forEach((member, index) => {
      const click = () => this.onButtonClick(index, member);
      if (member instanceof UIButton) onClick(member, this, click);
      else member.on('up', this, click);
    });
    this.setSelect(0);
  }

  selectIndex(index: number): void {
    this.setSelect(index);
  }
  selectButton(member: UIObject): void {
    this.setSelect(null, member);
  }
  onButtonClick(index: number, member: UIObject): void {
    this.setSelect(index, member);
  }

  /** By index, else by member; without either none is chosen. */
  setSelect(index: number | null = null, member: UIObject | null = null): void {
    this.buttons.forEach((button, at) => {
      const isChosen = index === null ? button === member : at === index;
      const page = button instanceof UIComponent ? button.getController(this.ctr) : null;
      if (page) page.index = isChosen ? 1 : 0;
      if (!isChosen) this.onUnSelect?.(at, button);
      else {
        this.onSelect?.(at, button);
        this.selected = button;
        this.index = at;
      }
    });
  }
}
