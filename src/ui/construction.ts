import { Controller } from './controller';
import { dressPane } from './dress-pane';
import { FieldBinding } from './field-binding';
import { type ComponentClass, library } from './library';
import { itemOf, makeLeaf, placePart } from './make-part';
import { ModelView } from './model-view';
import type { ComponentFile, PartFile } from './package-file';
import type { PackageItem } from './package-item';
import { PagedValues } from './paged-values';
import { ScrollPane } from './scroll-pane';
import { extentOf } from './scrolled-content';
import { Transition } from './transition';
import { UIBar } from './ui-bar';
import { UIBox } from './ui-box';
import { UIButton } from './ui-button';
import { UIComponent } from './ui-component';
import { UIImage } from './ui-image';
import { UIList } from './ui-list';
import { UILoader } from './ui-loader';
import { UIObject } from './ui-object';
import { UIDigits, UIText } from './ui-text';

const OWN_CLASSES = { component: UIComponent, button: UIButton, bar: UIBar };
const KIT_CLASSES: ReadonlySet<unknown> = new Set([
  ...Object.values(OWN_CLASSES),
  UIObject,
  ModelView,
  UIList,
  UIImage,
  UILoader,
  UIText,
  UIDigits,
  UIBox,
  Controller,
  Transition,
]);

/**
 * Creates a package item's component and starts its automatic transitions. Null if the item isn't a component. `type`
 * replaces the class that is bound to the item.
 */
export function createComponent(item: PackageItem, type?: ComponentClass): UIComponent | null {
  const made = assemble(item, type);
  return made && begin(made);
}

/** Creates a component, but doesn't start it: call `begin` for that. The components inside it have started already. */
export function assemble(item: PackageItem, type?: ComponentClass): UIComponent | null {
  return item.file.kind === 'component' ? build(item, item.file, null, type) : null;
}

export function begin(component: UIComponent): UIComponent {
  for (const transition of component.transitions) if (transition.autoPlay) transition.play();
  component.onConstruct();
  return component;
}

/** True for an object of one of the kit's own classes, false for one of a derived class. */
export function isPlain(object: object): boolean {
  return KIT_CLASSES.has(object.constructor);
}

/**
 * Creates a component and assigns its controllers, parts and transitions to its fields, in this order. The kit's own
 * classes have no such fields: those of the surrounding screen (`outer`) are used instead.
 */
function build(
  item: PackageItem,
  file: ComponentFile,
  outer: FieldBinding | null,
  type = library.classOf(item) ?? OWN_CLASSES[file.as ?? 'component'],
): UIComponent {
  const component = new type();
  const binding = outer && isPlain(component) ? outer : new FieldBinding(component);
  prepare(component, item, file);
  for (const controllerFile of file.controllers ?? []) {
    const controller = new Controller(controllerFile);
    component.addController(controller);
    binding.bind(controller.name, controller);
  }
  const { parts = [] } = file;
  for (const part of parts) {
    const child = makePart(part, item, binding);
    placePart(child, part);
    component.add(child);
    binding.bind(part.name, child);
  }
  parts.forEach((part, at) => {
    finishPart(component, component.children[at], part);
  });
  if (file.mask) component.node.setMask(component.getChild(file.mask)?.node ?? null);
  for (const transitionFile of file.transitions ?? []) {
    const transition = new Transition(component, transitionFile);
    component.addTransition(transition);
    binding.bind(transition.name, transition);
  }
  for (const controller of component.controllers) component.showPage(controller);
  component.scroll?.refresh();
  if (file.scroll) dressPane(component, file.scroll, makerOf(item));
  if (component instanceof UIBar) component.value = 0;
  return component;
}

function prepare(component: UIComponent, item: PackageItem, file: ComponentFile): void {
  const { width, height, pivot, scroll } = file;
  component.madeFrom = item;
  component.name = item.name;
  if (file.solid !== undefined) component.node.solid = file.solid;
  component.setSize(width, height);
  if (pivot) [component.pivotX, component.pivotY] = pivot;
  component.pivotIsAnchor = file.anchored ?? false;
  if (scroll) component.scroll = new ScrollPane(component, scroll, () => extentOf(component.children));
  else if (file.clip) component.node.clip = { x: 0, y: 0, width, height };
}

function makePart(part: PartFile, home: PackageItem, binding: FieldBinding): UIObject {
  if (part.kind !== 'component') {
    const leaf = makeLeaf(part, home, makeEntry);
    if (leaf instanceof UIList && part.kind === 'list' && part.scroll)
      dressPane(leaf, part.scroll, makerOf(home));
    return leaf;
  }
  const item = itemOf(part.item, home);
  return item.file.kind === 'component' ? begin(build(item, item.file, binding)) : makeEntry(item);
}

function makeEntry(item: PackageItem): UIComponent {
  const made = createComponent(item);
  if (!made) throw new Error(`${item.url} is used as a component but is a ${item.file.kind}`);
  return made;
}

/** Returns a function that creates a component by its address, as written in the layout of `home`. */
const makerOf = (home: PackageItem) => (address: string) => makeEntry(itemOf(address, home));

/** Applies the settings of a part that can only be set once all parts of the component exist. */
function finishPart(component: UIComponent, child: UIObject, part: PartFile): void {
  if (part.kind === 'component') {
    if (part.text !== undefined) child.text = part.text;
    if (part.icon !== undefined) child.icon = part.icon;
    if (child instanceof UIBar && part.value !== undefined) child.value = part.value;
    for (const [name, page] of Object.entries(part.select ?? {})) {
      const controller = (child as UIComponent).getController(name);
      if (!controller) throw new Error(`${part.name} of ${component.name} has no controller ${name}`);
      controller.index = page;
    }
  }
  if (child instanceof UIList && part.kind === 'list') {
    const { scroll, count } = part;
    if (scroll?.pageBy) child.pageBy = component.getController(scroll.pageBy);
    if (count) child.count = count;
  }
  if (part.shows || part.pages) child.paged = new PagedValues(child, part);
}
