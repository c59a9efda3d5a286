import { existsSync, mkdirSync, readdirSync, readFileSync, rmSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { pathToFileURL } from 'node:url';
import { type ContentGroup, type ContentOutput, contentFolder } from '../src/content/kit/content-group';
import { RESOURCE_FILES } from '../src/content/registry';
import { sourcesOf, stateOf } from './content-sources';
import { writeStartPack } from './start-pack';
import { writeWhole } from './whole-file';

const source = 'src/content';
const recordFile = 'build/content-record.json';

/** Maximum download sizes for phones, in bytes. */
const limits = { start: 3 * 1024 * 1024, all: 15 * 1024 * 1024 };

interface GroupRecord {
  hash: string;
  start: boolean;
  files: Record<string, number>;
}

type Records = Record<string, GroupRecord>;

/** Builds the content groups whose sources have changed. Returns the file sizes of all groups. */
export async function buildContent(): Promise<Records> {
  const before: Records = existsSync(recordFile) ? JSON.parse(readFileSync(recordFile, 'utf8')) : {};
  const records: Records = {};
  const names = readdirSync(source).filter((name) => existsSync(join(source, name, 'index.ts')));
  const groups: [name: string, group: ContentGroup][] = [];
  for (const name of names) {
    const { group } = await import(pathToFileURL(join(source, name, 'index.ts')).href);
    if (group) groups.push([name, group]);
  }
  for (const [name, group] of groups.sort(([, a], [, b]) => Number(!!a.last) - Number(!!b.last))) {
    const old = before[name];
    const others = group.last ? Object.values(records).map((record) => record.hash) : [];
    const sources = ['tools/content.ts', ...sourcesOf([`content/${name}`, ...(group.uses ?? [])])];
    const hash = stateOf(sources, JSON.stringify([RESOURCE_FILES, others]));
    const complete = old && Object.keys(old.files).every((file) => existsSync(join(contentFolder, file)));
    if (complete && old.hash === hash) {
      records[name] = old;
      continue;
    }
    // Marks the group as outdated until it is complete, in case its build fails half-way.
    if (old) writeRecords({ ...before, ...records, [name]: { ...old, hash: '' } });
    records[name] = await buildGroup(name, group, hash, old, records);
  }
  for (const [name, record] of Object.entries(before)) if (!records[name]) removeFiles(record, records);
  writeRecords(records);
  writeStartPack(contentFolder);
  return records;
}

const writeRecords = (records: Records): void => writeWhole(recordFile, JSON.stringify(records));

async function buildGroup(
  name: string,
  group: ContentGroup,
  hash: string,
  old: GroupRecord | undefined,
  built: Records,
): Promise<GroupRecord> {
  const started = Date.now();
  const files: Record<string, number> = {};
  const output: ContentOutput = {
    write(path, content) {
      if (path in files) throw new Error(`${name} writes ${path} twice`);
      const target = join(contentFolder, path);
      mkdirSync(dirname(target), { recursive: true });
      writeWhole(target, content);
      files[path] = typeof content === 'string' ? Buffer.byteLength(content) : content.byteLength;
    },
    json(path, value) {
      this.write(path, JSON.stringify(value));
    },
  };
  await group.build(output);
  const record = { hash, start: group.start, files };
  // Old files are deleted, unless they now belong to another group.
  if (old) removeFiles(old, { ...built, [name]: record });
  console.log(`content: ${name}, ${Object.keys(files).length} files in ${Date.now() - started} ms`);
  return record;
}

function removeFiles(record: GroupRecord, kept: Records): void {
  for (const file of Object.keys(record.files))
    if (!Object.values(kept).some((other) => file in other.files))
      rmSync(join(contentFolder, file), { force: true });
}

/** Prints the size of each group. Returns true if the totals are within the limits. */
export function reportSizes(records: Records): boolean {
  const total = { start: 0, all: 0 };
  for (const [name, { start, files }] of Object.entries(records)) {
    const size = Object.values(files).reduce((sum, bytes) => sum + bytes, 0);
    total.all += size;
    if (start) total.start += size;
    console.log(`${name.padEnd(16)} ${kilobytes(size)}${start ? '  start set' : ''}`);
  }
  console.log(`${'start set'.padEnd(16)} ${kilobytes(total.start)} of ${kilobytes(limits.start)}`);
  console.log(`${'all content'.padEnd(16)} ${kilobytes(total.all)} of ${kilobytes(limits.all)}`);
  return total.start <= limits.start && total.all <= limits.all;
}

function kilobytes(bytes: number): string {
  return `${(bytes / 1024).toFixed(0).padStart(7)} KB`;
}

if (process.argv[1] && relative(process.argv[1], join(process.cwd(), 'tools/content.ts')) === '') {
  const fits = reportSizes(await buildContent());
  if (!fits) {
    console.error('The content exceeds its size limit.');
    process.exitCode = 1;
  }
}
