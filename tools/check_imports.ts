/**
 * Holds the sources to the import order: a file imports its own kind or an earlier one, from its own folder or a lower one
 * (`import_order.ts` has the folders), and only `src/device/` reads the clock and the name of the system. Import loops and
 * the platform's global names are the linter's to find.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseSync, Visitor } from 'vite';
import { doors, features, folders } from './import_order.ts';

const kinds = [
  { name: 'device, core and documents', words: [] },
  { name: 'types and constants', words: ['types', 'constants'] },
  { name: 'states', words: ['state'] },
  { name: 'selectors', words: ['selectors'] },
  { name: 'actions', words: ['actions'] },
  { name: 'commands and producers', words: ['commands', 'producers'] },
  { name: 'reducers', words: ['reducer'] },
  { name: 'components', words: [] },
  { name: 'the records of apps', words: [] },
  { name: 'app/', words: [] },
] as const;
const GROUND = 0;
const FACTS = 1;
const COMPONENTS = 7;
const APP_RECORD = 8;
const APP_FRAME = 9;

const rootState = 'src/app/root_state.ts';
const groundFolders = ['src/device/', 'src/core/', 'src/documents/'];
/** Pure functions, which the local cloud runs too: beside their own folder they import only these. */
const pureFolders = ['src/hos_rules/', 'src/hos_engine/', 'src/eld_recording/'];
const groundOfPureFolders = ['src/core/', 'src/hos_rules/'];

export interface Finding {
  readonly file: string;
  readonly line: number;
  readonly sentence: string;
}

function kindOf(file: string): number {
  if (file.startsWith('src/app/')) return APP_FRAME;
  if (/_app(_logic\.ts|\.tsx)$/.test(file)) return APP_RECORD;
  if (groundFolders.some((folder) => file.startsWith(folder))) return GROUND;
  if (file.endsWith('.tsx')) return COMPONENTS;
  const lastWord = posix.basename(file, '.ts').split('_').at(-1);
  const kind = kinds.findIndex(({ words }) => words.some((word) => word === lastWord));
  return kind === -1 ? FACTS : kind;
}

/** The folder of the app that a file belongs to; undefined for a shared one. The samples are the driver's. */
function appOf(file: string): string | undefined {
  if (/^src\/mocks\/(?!.*_constants\.ts$)/.test(file)) return 'driver';
  return /^src\/(driver|fleet|workforce_video|industrial)\//.exec(file)?.[1];
}

/** Whether a target stands higher than the file that imports it: in a higher folder, or a higher feature of one app. */
function runsUp(file: string, target: string): boolean {
  const [, folder = '', feature = ''] = file.split('/');
  const [, otherFolder = '', otherFeature = ''] = target.split('/');
  if (folder !== otherFolder) return folders.indexOf(otherFolder) > folders.indexOf(folder);
  const order = features[folder];
  if (!order?.includes(feature)) return false;
  return !order.includes(otherFeature) || order.indexOf(otherFeature) > order.indexOf(feature);
}

interface Import {
  readonly target: string;
  readonly offset: number;
  /** `import type`: nothing of it is left when the program runs. */
  readonly isType: boolean;
}

/** Why only a door would let this import through; undefined when it needs none. */
function needDoor(file: string, { target, isType }: Import): string | undefined {
  if (kindOf(file) === APP_FRAME) return undefined;
  const app = appOf(target);
  if (app && app !== appOf(file)) return 'belongs to another app';
  return !isType && runsUp(file, target) ? 'stands higher' : undefined;
}

/** Why a file may not have this import; undefined when it may. A door that lets it through is noted as opened. */
function refuse(file: string, found: Import, opened: Set<string>): string | undefined {
  const { target, isType } = found;
  if (target === rootState) return isType ? undefined : 'take RootState through "import type"';
  if (!target.startsWith('src/')) return `the program may not import ${target}, which lies outside src/`;
  if (file === rootState) return isType ? undefined : 'this file imports types alone';
  const pureFolder = pureFolders.find((folder) => file.startsWith(folder));
  if (pureFolder && ![pureFolder, ...groundOfPureFolders].some((folder) => target.startsWith(folder))) {
    return `${pureFolder} imports only core and the tables of the rules, not ${target}`;
  }
  const reason = needDoor(file, found);
  if (reason) {
    if (!Object.hasOwn(doors, target)) {
      return `${target} ${reason}: move what is shared lower, or give it a door in tools/import_order.ts`;
    }
    opened.add(target);
  }
  const own = kindOf(file);
  const other = kindOf(target);
  if (other <= own) return undefined;
  return `${kinds[own]?.name} may not import ${target}: ${kinds[other]?.name} come later in the import order`;
}

/** The imports of a source text, with what stands between its quotes. */
function readImports(source: string, { module }: ReturnType<typeof parseSync>): Import[] {
  const requests = [
    ...module.staticImports.map((found) => ({ ...found, text: found.moduleRequest.value })),
    ...module.staticExports.flatMap((found) => {
      const request = found.entries.find((entry) => entry.moduleRequest)?.moduleRequest;
      return request ? [{ ...found, text: request.value }] : [];
    }),
    ...module.dynamicImports.map((found) => ({
      ...found,
      text: source.slice(found.moduleRequest.start + 1, found.moduleRequest.end - 1),
    })),
  ];
  return requests.map(({ start, text }) => ({
    target: text,
    offset: start,
    // `import { type X }` leaves a real import behind.
    isType: /^(import|export) type\b/.test(source.slice(start, start + 20)),
  }));
}

/** The path from the project's folder, for a file of ours; undefined for a package. */
function resolveImport(file: string, target: string): string | undefined {
  if (/^#(local|test)\//.test(target)) return target.slice(1);
  if (target.startsWith('#')) return `src/${target.slice(1)}`;
  return target.startsWith('.') ? posix.join(posix.dirname(file), target) : undefined;
}

/** Reads of the clock and of the system's name, by offset. */
function findPlatformReads({ program }: ReturnType<typeof parseSync>): [number, string][] {
  const reads: [number, string][] = [];
  const nameOf = (node: { readonly type: string }) => ('name' in node ? String(node.name) : '');
  new Visitor({
    MemberExpression(node) {
      const member = `${nameOf(node.object)}.${nameOf(node.property)}`;
      // The linter knows a global by its bare name alone.
      const isGlobal = member.startsWith('globalThis.');
      if (isGlobal || member === 'Date.now' || member === 'Platform.OS') reads.push([node.start, member]);
    },
    NewExpression(node) {
      if (nameOf(node.callee) === 'Date' && node.arguments.length === 0) reads.push([node.start, 'new Date()']);
    },
  }).visit(program);
  return reads;
}

export function checkSource(file: string, source: string, opened = new Set<string>()): Finding[] {
  const parsed = parseSync(file, source);
  const lineOf = (offset: number) => source.slice(0, offset).split('\n').length;
  const findings: Finding[] = [];
  for (const found of readImports(source, parsed)) {
    const target = resolveImport(file, found.target);
    const sentence = target && refuse(file, { ...found, target }, opened);
    if (sentence) findings.push({ file, line: lineOf(found.offset), sentence });
  }
  if (file.startsWith('src/device/')) return findings;
  for (const [offset, read] of findPlatformReads(parsed)) {
    findings.push({
      file,
      line: lineOf(offset),
      sentence: `only src/device/ uses ${read}: take it from a service there`,
    });
  }
  return findings;
}

/** What `import_order.ts` leaves out or has too much, for the sources with these names and the doors that they opened. */
export function checkOrder(names: readonly string[], opened: ReadonlySet<string>): Finding[] {
  const listed = [
    ...folders.map((folder) => `src/${folder}/`),
    ...Object.entries(features).flatMap(([app, order]) => order.map((feature) => `src/${app}/${feature}/`)),
  ];
  const present = new Set(
    names.flatMap((name) => {
      const [, folder = '', feature, ...rest] = name.split('/');
      const paths = feature ? [`src/${folder}/`] : [];
      return Object.hasOwn(features, folder) && rest.length > 0 ? [...paths, `src/${folder}/${feature}/`] : paths;
    }),
  );
  const sentences = [
    ...[...present].filter((path) => !listed.includes(path)).map((path) => `${path} has no place in the order`),
    ...listed.filter((path) => !present.has(path)).map((path) => `${path} is listed but holds no source`),
    ...Object.keys(doors).flatMap((door) => (opened.has(door) ? [] : `nobody needs the door ${door} any more`)),
  ];
  return sentences.map((sentence) => ({ file: 'tools/import_order.ts', line: 1, sentence }));
}

/** Everything wrong in `src/`. Tests may import what they like. */
export function checkImports(): Finding[] {
  const root = fileURLToPath(new URL('..', import.meta.url));
  const names = readdirSync(`${root}/src`, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.tsx?$/.test(name) && !/\.test\.tsx?$/.test(name))
    .map((name) => `src/${name}`)
    .sort();
  const opened = new Set<string>();
  const findings = names.flatMap((name) => checkSource(name, readFileSync(`${root}/${name}`, 'utf8'), opened));
  return [...findings, ...checkOrder(names, opened)];
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const findings = checkImports();
  for (const { file, line, sentence } of findings) console.error(`${file}:${line}: ${sentence}`);
  process.exitCode = findings.length > 0 ? 1 : 0;
}
