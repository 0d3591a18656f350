/**
 * Holds the sources to the import order: a file imports its own kind or an earlier one, and only `src/device/` reads the
 * clock and the name of the system. Import loops and the platform's global names are the linter's to find.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { fileURLToPath } from 'node:url';
import { parseSync, Visitor } from 'vite';

const kinds = [
  { name: 'device, core and documents', words: [] },
  { name: 'types and constants', words: ['types', 'constants'] },
  { name: 'states', words: ['state'] },
  { name: 'selectors', words: ['selectors'] },
  { name: 'actions', words: ['actions'] },
  { name: 'commands and producers', words: ['commands', 'producers'] },
  { name: 'reducers', words: ['reducer'] },
  { name: 'components', words: [] },
  { name: 'app/', words: [] },
] as const;
const GROUND = 0;
const FACTS = 1;
const COMPONENTS = 7;
const APP = 8;

const rootState = 'src/app/root_state.ts';
const pageProtocol = 'local/phone_host/protocol.ts';
const groundFolders = ['src/device/', 'src/core/', 'src/documents/'];
/** What the hours calculation may read beside itself and core. */
const ruleTables = /^src\/driver\/hos[a-z_]*\/(.*\/)?[a-z_]+_(constants|types)\.ts$/;

export interface Finding {
  readonly file: string;
  readonly line: number;
  readonly sentence: string;
}

function kindOf(file: string): number {
  if (file.startsWith('src/app/')) return APP;
  if (groundFolders.some((folder) => file.startsWith(folder))) return GROUND;
  if (file.endsWith('.tsx')) return COMPONENTS;
  const lastWord = posix.basename(file, '.ts').split('_').at(-1);
  const kind = kinds.findIndex(({ words }) => words.some((word) => word === lastWord));
  return kind === -1 ? FACTS : kind;
}

interface Import {
  readonly target: string;
  readonly offset: number;
  /** `import type`: nothing of it is left when the program runs. */
  readonly isType: boolean;
}

/** Why a file may not have this import; nothing when it may. */
function refuse(file: string, { target, isType }: Import): string | undefined {
  if (target === rootState) return isType ? undefined : 'take RootState through "import type"';
  if (target === pageProtocol && file.startsWith('src/device/')) return undefined;
  if (!target.startsWith('src/')) return `the program may not import ${target}, which lies outside src/`;
  if (file === rootState) return isType ? undefined : 'this file imports types alone';
  if (file.startsWith('src/hos_engine/')) {
    const isOwn = target.startsWith('src/hos_engine/') || target.startsWith('src/core/') || ruleTables.test(target);
    if (!isOwn) return `the hours calculation imports only core and the tables of its rules, not ${target}`;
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

/** The path from the project's folder, for a file of ours; nothing for a package. */
function resolveImport(file: string, target: string): string | undefined {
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

export function checkSource(file: string, source: string): Finding[] {
  const parsed = parseSync(file, source);
  const lineOf = (offset: number) => source.slice(0, offset).split('\n').length;
  const findings: Finding[] = [];
  for (const found of readImports(source, parsed)) {
    const target = resolveImport(file, found.target);
    const sentence = target && refuse(file, { ...found, target });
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

/** Everything wrong in `src/`. Tests may import what they like. */
export function checkImports(): Finding[] {
  const root = fileURLToPath(new URL('..', import.meta.url));
  return readdirSync(`${root}/src`, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.tsx?$/.test(name) && !/\.test\.tsx?$/.test(name))
    .sort()
    .flatMap((name) => checkSource(`src/${name}`, readFileSync(`${root}/src/${name}`, 'utf8')));
}

if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const findings = checkImports();
  for (const { file, line, sentence } of findings) console.error(`${file}:${line}: ${sentence}`);
  process.exitCode = findings.length > 0 ? 1 : 0;
}
