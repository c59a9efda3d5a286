import type { ComponentFile, PartFile } from '../../../ui';
import { type BinderTable, type PackageTable, pictureTable } from './package-table';

/** Generated file with a class for each screen. The UI kit sets each field to the screen's part of the same name. */
export const BINDER_FILE = 'src/game/screens/screen-binders.ts';

const HEAD = `// Written by the content build from the tables of the layouts. Change those, not this file.
import * as UI from '../../ui';
import { FButton } from './f-button';
import { FComp } from './f-comp';
import { FDialog } from './f-dialog';

/** Filled while the kit builds the component, before its \`onConstruct\`. */
const part = <T>(): T => null as T;
`;

/** Fields that the base classes already declare. The generated subclasses need `override` for them. */
const INHERITED = { FComp: ['ch'], FButton: ['ch'], FDialog: ['ch', 'main', 'ani_show', 'ani_hide'] };

const KIT_CLASSES = { component: 'UIComponent', button: 'UIButton', bar: 'UIBar' };

export function binderSource(packages: readonly PackageTable[]): string {
  const blocks = packages
    .map((table) => ({ table, lines: packageLines(table, packages) }))
    .filter(({ lines }) => lines.length > 0)
    .sort((a, b) => (a.table.name < b.table.name ? -1 : 1))
    .map(({ table, lines }) => `  export namespace ${table.name} {\n${lines.join('\n')}\n  }`);
  return `${HEAD}\nexport namespace ScreenBinders {\n${blocks.join('\n\n')}\n}\n`;
}

function packageLines(table: PackageTable, packages: readonly PackageTable[]): string[] {
  const pictures = Object.entries(table.pictures ?? {})
    .filter(([, picture]) => pictureTable(picture).published)
    .map(([name]) => `    export const ${name} = 'ui://${table.name}/${name}';`);
  const classes = (table.binders ?? []).map((binder) => classLines(table, binder, packages));
  return [pictures.join('\n'), ...classes]
    .filter(Boolean)
    .flatMap((block, at) => (at > 0 ? ['', block] : block));
}

function classLines(table: PackageTable, binder: BinderTable, packages: readonly PackageTable[]): string {
  const component = table.components[binder.item];
  const types = partTypes(component, table, packages);
  const fields = binder.fields
    .split(' ')
    .filter(Boolean)
    .map((field) => {
      const type = types.get(field);
      if (!type)
        throw new Error(`${binder.name} wants ${field}, which ${table.name}/${binder.item} doesn't have`);
      const inherited = binder.base && INHERITED[binder.base].includes(field);
      return `      ${inherited ? 'override ' : ''}${field} = part<${type}>();`;
    });
  const base = binder.base ?? `UI.${KIT_CLASSES[component.as ?? 'component']}`;
  return [
    `    export class ${binder.name} extends ${base} {`,
    `      static Path = '${table.folder}/${table.name}/${binder.item}';`,
    ...fields,
    '    }',
  ].join('\n');
}

/** Types of a component's controllers, parts and transitions. The first of equal names counts, as in the UI kit. */
function partTypes(component: ComponentFile, table: PackageTable, packages: readonly PackageTable[]) {
  const types = new Map<string, string>();
  const add = (name: string, type: string) => {
    if (!types.has(name)) types.set(name, type);
  };
  for (const { name } of component.controllers ?? []) add(name, 'UI.Controller');
  for (const part of component.parts ?? []) {
    if (part.kind !== 'component') add(part.name, leafType(part));
    else {
      const nested = findComponent(part.item, table, packages);
      const binder = nested.table.binders?.find(({ item, plain }) => item === nested.item && !plain);
      if (binder) add(part.name, `${nested.table.name}.${binder.name}`);
      else {
        for (const [name, type] of partTypes(nested.component, nested.table, packages)) add(name, type);
        add(part.name, `UI.${KIT_CLASSES[nested.component.as ?? 'component']}`);
      }
    }
  }
  for (const { name } of component.transitions ?? []) add(name, 'UI.Transition');
  return types;
}

function leafType(part: Exclude<PartFile, { kind: 'component' }>): string {
  if (part.kind === 'text' && part.look?.font?.startsWith('ui://')) return 'UI.UIDigits';
  return {
    image: 'UI.UIImage',
    text: 'UI.UIText',
    loader: 'UI.UILoader',
    box: 'UI.UIBox',
    list: 'UI.UIList',
  }[part.kind];
}

function findComponent(address: string, home: PackageTable, packages: readonly PackageTable[]) {
  const [packageName, item] = address.startsWith('ui://')
    ? address.slice(5).split('/')
    : [home.name, address];
  const table = packages.find(({ name }) => name === packageName);
  const component = table?.components[item];
  if (!table || !component) throw new Error(`${home.name} uses ${address}, which no package has`);
  return { table, item, component };
}
