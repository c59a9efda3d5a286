import type { UIComponent } from './ui-component';

/**
 * Gives a part to the field of its name, when that is among the `keys`: an empty field takes it, a list collects it, and
 * the first one of a name keeps its place.
 */
export function declare(obj: object, keys: readonly string[], part: object, name: string): void {
  if (!keys.includes(name)) return;
  const fields = obj as Record<string, unknown>;
  const held = fields[name];
  if (held === null || held === undefined) fields[name] = part;
  else if (Array.isArray(held)) held.push(part);
}

/** Fills the fields of a screen with the parts of the same name while the screen is built. */
export class FieldBinding {
  private readonly keys: readonly string[];

  constructor(private readonly component: UIComponent) {
    this.keys = component.partFields;
  }

  bind(name: string, part: object): void {
    declare(this.component, this.keys, part, name);
  }
}
