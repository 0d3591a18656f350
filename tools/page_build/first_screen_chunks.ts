import type { Plugin, Rolldown } from 'vite';

const APP_PAGE = '/app.html';
const frameRoots = ['/src/app/app_root.tsx', '/react-dom/client.js'];
/** What runs before the frame, and so must not bring it along. */
const earlyRoots = [APP_PAGE, '/driver_app_proxy.ts'];

/** The file of each app's record, as `src/app/app_records.ts` loads them. */
const recordFiles = {
  'com.korvane.Driver': '/driver_app.tsx',
  'com.korvane.admin': '/fleet_app.tsx',
  'com.korvane.designsystem': '/design_system_app.tsx',
  'com.korvane.driver': '/driver_app.tsx',
  'com.korvane.igdiscovery': '/gateway_discovery_app.tsx',
  'com.korvane.manualentry': '/manual_entry_app.tsx',
  'com.korvane.vision': '/vision_app.tsx',
  'com.korvane.workforcevideo': '/workforce_video_app.tsx',
};

/** These load every app, or every component, on need: what lies behind them is not theirs. */
const catalogues = ['/app_records.ts', '/every_component.ts'];

/** These change only with a release of theirs, so a phone that has the app fetches them seldom. */
const librariesApart = { react_dom: '/node_modules/react-dom/', toolkit: '/node_modules/react-native-web/' };

/**
 * Chromium then compiles the whole file on another thread while it arrives, and not each function at its first call. It counts
 * only above all code.
 */
const COMPILE_HINT = '//# allFunctionsCalledOnLoad';

/**
 * An app's first screen comes in a few files. Left alone, the bundler cuts it into some hundred, one for each set of pages that
 * share code. They are asked for with the page: else the browser hears of them only when the entry has run.
 */
export function firstScreenChunks(): Plugin {
  let chunkNames: ReadonlyMap<string, string> = new Map();
  return {
    name: 'first-screen-chunks',
    // The pages of tests and benches are bundled in their own ways.
    apply: ({ build }) => [build?.rolldownOptions?.input].flat().includes('app.html'),
    buildEnd() {
      chunkNames = nameChunks(this);
    },
    config: () => {
      const output: Rolldown.OutputOptions = {
        codeSplitting: {
          includeDependenciesRecursively: false,
          groups: [{ debugName: 'first screens', name: (id) => chunkNames.get(id) }],
        },
      };
      return { build: { rolldownOptions: { output } } };
    },
    generateBundle: {
      // Vite puts a line of its own above the code, later than any banner.
      order: 'post',
      handler(_, bundle) {
        for (const file of Object.values(bundle)) {
          if (file.type === 'chunk' && file.moduleIds.some((id) => chunkNames.has(id)))
            file.code = `${COMPILE_HINT}\n${file.code}`;
        }
      },
    },
    transformIndexHtml: {
      order: 'post',
      handler(html, { path, bundle = {} }) {
        if (path !== APP_PAGE) return undefined;
        const filesByApp = Object.entries(recordFiles).map(([bundleId, file]) => [
          bundleId,
          filesOf(bundle, [...frameRoots, file]).filter((name) => !html.includes(name)),
        ]);
        const children = `for (const file of ${JSON.stringify(Object.fromEntries(filesByApp))}[window.__phone?.bundleId] ?? [])
  document.head.append(Object.assign(document.createElement('link'), { rel: file.endsWith('.css') ? 'stylesheet' : 'modulepreload', crossOrigin: '', href: '/' + file }));`;
        return [{ tag: 'script', injectTo: 'head', children }];
      },
    },
  };
}

/** The chunk of each module that some first screen needs. */
function nameChunks(build: Rolldown.PluginContext): ReadonlyMap<string, string> {
  const names = new Map<string, string>();
  const claim = (ids: Iterable<string>, nameOf: (id: string) => string) => {
    for (const id of ids) if (!names.has(id)) names.set(id, nameOf(id));
  };
  const ids = [...build.getModuleIds()];
  const otherPages = ids.filter((id) => id.endsWith('.html') && !id.endsWith(APP_PAGE));
  const aroundPhone = findImported(build, otherPages, 'now');
  claim(findImported(build, earlyRoots, 'now'), (id) => (aroundPhone.has(id) ? 'phone_basics' : 'early'));
  const frame = findImported(build, frameRoots, 'now');
  for (const [name, folder] of Object.entries(librariesApart)) {
    const library = [...frame].filter((id) => id.includes(folder));
    claim(findImported(build, library, 'now'), () => name);
  }
  claim(frame, () => 'frame');

  const apps = [...new Set(Object.values(recordFiles))].map((file) => ({
    name: file.slice(1, -'_app.tsx'.length),
    first: findImported(build, [file], 'now'),
    all: findImported(build, [...frameRoots, file], 'ever'),
  }));
  claim(
    apps.flatMap(({ first }) => [...first]),
    (id) => {
      const needing = apps.filter(({ first }) => first.has(id)).map(({ name }) => name);
      // Little, and a file takes longer to ask for than this to run.
      if (needing.length > 1) return 'frame';
      // Code that other apps need later lies apart from this app's own, or a later page of theirs would load all of
      // that.
      return apps.filter(({ all }) => all.has(id)).length > 1 ? `shared-${needing[0]}` : `${needing[0]}`;
    },
  );
  // The page's own script starts the program, and nobody may import it.
  for (const id of ids) if (id.endsWith(APP_PAGE) || id.endsWith('/src/app/entry.ts')) names.delete(id);
  return names;
}

/** The built files of these modules, with their styles and all that they import without waiting for a need. */
function filesOf(bundle: Rolldown.OutputBundle, roots: readonly string[]): string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const found = new Set(
    roots.flatMap((root) => {
      const holders = chunks.filter(({ moduleIds, facadeModuleId }) =>
        [...moduleIds, facadeModuleId].some((id) => id?.endsWith(root)),
      );
      if (holders.length === 0) throw new Error(`The build lacks "${root}"`);
      return holders;
    }),
  );
  for (const { imports } of found) for (const chunk of chunks) if (imports.includes(chunk.fileName)) found.add(chunk);
  return [...found].flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])]);
}

/** The modules whose names end so, and all that they import: at once, or also on need. */
function findImported(
  build: Rolldown.PluginContext,
  roots: readonly string[],
  when: 'now' | 'ever',
): ReadonlySet<string> {
  const isAmong = (ends: readonly string[]) => (id: string) => ends.some((end) => id.endsWith(end));
  const found = new Set([...build.getModuleIds()].filter(isAmong(roots)));
  for (const id of found) {
    const { importedIds = [], dynamicallyImportedIds = [] } = build.getModuleInfo(id) ?? {};
    const later = when === 'ever' && !isAmong(catalogues)(id) ? dynamicallyImportedIds : [];
    for (const imported of [...importedIds, ...later]) found.add(imported);
  }
  return found;
}
