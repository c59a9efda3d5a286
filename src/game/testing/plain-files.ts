import { body, box, node } from '../../content/kit/tree';
import { resourcePath } from '../../content/registry';
import { packages } from '../../content/screens/packages';
import { planPackage } from '../../content/screens/packing/package-builder';
import { SOLDIER_MODELS } from '../../content/soldiers/models';
import { hierarchyFormat } from '../../scene3d';
import { packPackage } from '../../ui';

/** Builds a UI package without its pictures; undefined if the address isn't that of a package. */
function plainPackage(url: string): ArrayBuffer | undefined {
  const table = packages.find(({ folder, name }) => url.endsWith(`${folder}/${name}.bin`));
  return table && Uint8Array.from(packPackage({ layout: planPackage(table).layout, atlases: [] })).buffer;
}

/** Model files of the soldiers, by path. Each has a collision body but no visible model. */
const soldiers = new Map(
  SOLDIER_MODELS.map(({ id, name }) => {
    const shape = box([0, 0.8, 0], [0.7, 1.6, 0.7]);
    const root = node(name, { components: [body(false, shape)] }, [node(name, {}, [node('player')])]);
    return [resourcePath(id), JSON.stringify({ format: hierarchyFormat, root })];
  }),
);

/** Simple substitutes for files that take long to build; undefined for all other files. */
export function plainFile(url: string): unknown {
  const soldier = soldiers.get(url);
  return soldier ? JSON.parse(soldier) : plainPackage(url);
}
