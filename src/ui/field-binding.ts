import type { UIComponent } from './ui-component';

/** Fills the fields of a screen with the parts of the same name while the screen is built. */
export class FieldBinding {
  private readonly fields: ReadonlySet<string>;
  private readonly target: Record<string, unknown>;

  constructor(component: UIComponent) {
    this.target = component as unknown as Record<string, unknown>;
    this.fields = new Set(component.partFields);
  }

  /** An empty field takes the part, a list collects it, and the first one of a name keeps its place. */
  bind(name: string, part: object): void {
    if (!this.fields.has(name)) return;
    const held = this.target[name];
    if (held === null || held === undefined) this.target[name] = part;
    else if (Array.isArray(held)) held.push(part);
  }
}
