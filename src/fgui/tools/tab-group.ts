import { UIButton, UIComponent, type UIObject } from '../../ui';
import { onClick } from '../clicks';

interface Options {
  list?: UIObject[];
  /** Container of the buttons; with `reg`, only children whose name matches are members. */
  parent?: UIComponent;
  reg?: RegExp;
  /** Name of the controller in each button that shows the selection: index 1 if selected, else 0. Default "select". */
  ctr?: string;
}

type Told = ((index: number, member: UIObject) => void) | null;

/** Group of buttons of which only one is selected at a time. */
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

  /** Selects a button by its index, or by `member` if there is no index. Without arguments, all are deselected. */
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
