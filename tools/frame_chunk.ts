import type { Plugin, Rolldown } from 'vite';

const NAME = 'frame';
const frameRoots = [/\/src\/app\/app_root\.tsx$/, /\/react-dom\/client\.js$/];
/** What runs before the frame, or in a page without one, and so must not bring it along. */
const earlyRoots = [/\.html$/, /\/driver_app_proxy\.ts$/];

/** The file of each app's record, as `src/app/app_records.ts` loads them. */
const recordFiles = {
  'com.korvane.Driver': 'driver_app.tsx',
  'com.korvane.admin': 'fleet_app.tsx',
  'com.korvane.designsystem': 'design_system_app.tsx',
  'com.korvane.driver': 'driver_app.tsx',
  'com.korvane.igdiscovery': 'gateway_discovery_app.tsx',
  'com.korvane.manualentry': 'manual_entry_app.tsx',
  'com.korvane.vision': 'vision_app.tsx',
  'com.korvane.workforcevideo': 'workforce_video_app.tsx',
};
const recordRoots = Object.values(recordFiles).map((file) => new RegExp(`/${file}$`));

/** Chromium then compiles the whole file on another thread while it arrives, and not each function at its first call. */
const COMPILE_HINT = '//# allFunctionsCalledOnLoad';

/**
 * What every app needs for its first screen is one file. Left alone, the bundler cuts it into some fifty, one for each set of
 * pages that share code. It is asked for with the page, and so are the files of the installed app's first screen: else the
 * browser hears of them only when the entry has run.
 */
export function frameChunk(): Plugin {
  let frameModules: ReadonlySet<string> = new Set();
  let firstScreenModules: ReadonlySet<string> = new Set();
  return {
    name: 'frame-chunk',
    // The pages of tests and benches are bundled in their own ways.
    apply: ({ build }) => [build?.rolldownOptions?.input].flat().includes('app.html'),
    buildEnd() {
      const early = findImported(this, earlyRoots);
      frameModules = new Set([...findImported(this, frameRoots)].filter((id) => !early.has(id)));
      firstScreenModules = findImported(this, [...frameRoots, ...recordRoots]);
    },
    config: () => {
      const groups = [{ name: NAME, test: (id: string) => frameModules.has(id) }];
      const output: Rolldown.OutputOptions = {
        codeSplitting: { includeDependenciesRecursively: false, groups },
        postBanner: ({ moduleIds }) => (moduleIds.some((id) => firstScreenModules.has(id)) ? COMPILE_HINT : ''),
      };
      return { build: { rolldownOptions: { output } } };
    },
    transformIndexHtml: {
      order: 'post',
      handler(_, { path, bundle = {} }) {
        if (path !== '/app.html') return undefined;
        const filesByApp = Object.entries(recordFiles).map(([bundleId, file]) => [bundleId, filesOf(bundle, file)]);
        const children = `for (const file of ${JSON.stringify(Object.fromEntries(filesByApp))}[window.__phone?.bundleId] ?? [])
  document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', crossOrigin: '', href: '/' + file }));`;
        return [{ tag: 'script', injectTo: 'head', children }];
      },
    },
  };
}

/** The built files of the frame and of this record, with all that they import without waiting for a need. */
function filesOf(bundle: Rolldown.OutputBundle, recordFile: string): string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === 'chunk');
  const frame = chunks.find(({ name }) => name === NAME);
  const record = chunks.find(({ moduleIds }) => moduleIds.some((id) => id.endsWith(`/${recordFile}`)));
  if (!frame || !record) throw new Error(`The build has no frame, or no record "${recordFile}"`);
  const found = new Set([frame, record]);
  for (const { imports } of found) for (const chunk of chunks) if (imports.includes(chunk.fileName)) found.add(chunk);
  return [...found].map(({ fileName }) => fileName);
}

/** The roots, and all that they import without waiting for a need. */
function findImported(build: Rolldown.PluginContext, roots: readonly RegExp[]): ReadonlySet<string> {
  const found = new Set([...build.getModuleIds()].filter((id) => roots.some((root) => root.test(id))));
  for (const id of found) for (const imported of build.getModuleInfo(id)?.importedIds ?? []) found.add(imported);
  return found;
}
