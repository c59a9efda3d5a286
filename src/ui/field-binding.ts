import type { UIComponent } from './ui-component';

/** Assigns a part to a field listed in `keys`: sets an empty field, appends to an array, leaves any other value. */
export function declare(obj: object, keys: readonly string[], part: object, name: string): void {
  if (!keys.includes(name)) return;
  const fields = obj as Record<string, unknown>;
  const held = fields[name];
  if (held === null || held === undefined) fields[name] = part;
  else if (Array.isArray(held)) held.push(part);
}

/** Assigns the parts of a screen to its fields of the same names while the screen is built. */
export class FieldBinding {
  private readonly keys: readonly string[];

  constructor(private readonly component: UIComponent) {
    this.keys = component.partFields;
  }

  bind(name: string, part: object): void {
    declare(this.component, this.keys, part, name);
  }
}
