import { UIComponent, type UIObject } from '../../ui';

type Visitor = (object: UIObject) => void;

/** Visits the object and all its descendants, each parent before its children. */
export function walk(object: UIObject, visitor: Visitor): void {
  visitor(object);
  if (object instanceof UIComponent) walkChildren(object, visitor);
}

export function walkChildren(container: UIComponent, visitor: Visitor): void {
  for (const child of [...container.children]) walk(child, visitor);
}
