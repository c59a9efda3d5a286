import { UIComponent, type UIObject } from '../../ui';

type Visitor = (object: UIObject) => void;

/** The object, then all that is in it, each before its own parts. */
export function walk(object: UIObject, visitor: Visitor): void {
  visitor(object);
  if (object instanceof UIComponent) walkChildren(object, visitor);
}

export function walkChildren(container: UIComponent, visitor: Visitor): void {
  for (const child of [...container.children]) walk(child, visitor);
}
