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

/** The only files of an app that a shared folder, or another app, may import; each with its reason. */
const doors: Readonly<Record<string, string>> = {
  'src/driver/auth/driver_auth_actions.ts': 'the connection and the stored state follow a sign-in',
  'src/driver/auth/driver_auth_selectors.ts': 'changes are sent, and logs written, in the name of who is signed in',
  'src/driver/auth/driver_auth_state.ts': 'the loading page shows how far a sign-in is',
  'src/driver/auth/driver_auth_stored_form_selectors.ts': 'the loading page tells a restart from a first sign-in',
  'src/driver/auth/driver_auth_types.ts': 'the stages of a sign-in, for the readers above',
  'src/driver/co_drivers/co_driver_actions.ts': 'a half-filled form is not for the co-driver',
  'src/driver/current_drivers/driver_current_drivers_selectors.ts': "the viewed driver's language, cookies and name",
  'src/driver/driving_rest_mode_popup/driving_rest_mode_popup_selectors.ts': 'the pop-up turns the theme dark',
  'src/driver/dvirs/form/dvir_leave_actions.ts': 'the back button loses no half-filled inspection',
  'src/driver/features/driver_feature_flag_list_actions.ts': "the devtools override both apps' flags in either",
  'src/driver/features/driver_features_reducer.ts': "the fleet app's devtools override the driver's flags",
  'src/driver/features/driver_features_selectors.ts': 'flags switch parts of the connection and of the clocks',
  'src/driver/gateway_link/driver_vg_direct_connection_selectors.ts': "a linked gateway's clock sets the phone's",
  'src/driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts': 'some alerts wait while he drives',
  'src/driver/hos/duty_status_change/duty_status_change_actions.ts': 'the back button gives up an unsaved status',
  'src/driver/hos/graph_edit/driver_hos_graph_edit_actions.ts': 'an edit of the log resets shared forms',
  'src/driver/hos/state/driver_vehicle_assignments_selectors.ts': 'a report of a storage error names the vehicle',
  'src/driver/live_queries/driver_current_app_selectors.ts': "the devtools show the installation's id",
  'src/driver/roadside_inspection/lock/lock_screen_actions.ts': 'the back button obeys the lock',
  'src/driver/roadside_inspection/lock/lock_screen_selectors.ts': 'alerts wait behind the lock',
  'src/driver/roadside_inspection/roadside_inspection_page_selectors.ts': 'the back button obeys the lock',
  'src/driver/routes/driver_route_selectors.ts': 'alerts and updates wait on some pages',
  'src/driver/settings/driver_settings_selectors.ts': 'the driver chooses the theme',
  'src/driver/settings/driver_settings_types.ts': 'the driver chooses the theme',
  'src/driver/sign_out/sign_out_actions.ts': 'push notifications end with a task of the sign-out',
  'src/driver/wizards/driver_wizards_selectors.ts': 'in a wizard the back button and the text page behave otherwise',
  'src/fleet/features/fleet_feature_flag_list_actions.ts': "the devtools override both apps' flags in either",
  'src/fleet/features/fleet_features_reducer.ts': "the driver app's devtools override the fleet's flags",
  'src/fleet/map/map_actions.ts': 'a change of organization resets the map',
  'src/fleet/navigation/fleet_route_selectors.ts': 'the image viewer takes its pictures from the route',
  'src/workforce_video/vision_server/vision_connection_actions.ts': 'the devtools switch to a local vision server',
  'src/workforce_video/vision_server/vision_connection_reducer.ts': 'the apps with devtools keep that switch',
  'src/workforce_video/vision_server/vision_connection_selectors.ts': 'the devtools show that switch',
};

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

/** The folder of the app that a file belongs to; nothing for a shared one. The samples are the driver's. */
function appOf(file: string): string | undefined {
  if (/^src\/mocks\/(?!.*_constants\.ts$)/.test(file)) return 'driver';
  return /^src\/(driver|fleet|workforce_video|industrial)\//.exec(file)?.[1];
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
  if (!target.startsWith('src/')) return `the program may not import ${target}, which lies outside src/`;
  if (file === rootState) return isType ? undefined : 'this file imports types alone';
  const pureFolder = pureFolders.find((folder) => file.startsWith(folder));
  if (pureFolder && ![pureFolder, ...groundOfPureFolders].some((folder) => target.startsWith(folder))) {
    return `${pureFolder} imports only core and the tables of the rules, not ${target}`;
  }
  const app = appOf(target);
  if (app && app !== appOf(file) && kindOf(file) !== APP_FRAME && !Object.hasOwn(doors, target)) {
    return `${target} belongs to another app: move what is shared lower, or give it a door in tools/check_imports.ts`;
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
