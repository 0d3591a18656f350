import type { Plugin, Rolldown } from 'vite';

const NAME = 'frame';
const frameRoots = [/\/src\/app\/app_root\.tsx$/, /\/react-dom\/client\.js$/];
/** What runs before the frame, or in a page without one, and so must not bring it along. */
const earlyRoots = [/\.html$/, /\/driver_app_proxy\.ts$/];

/**
 * What every app needs for its first screen is one file, asked for with the page. Left alone, the bundler cuts it into
 * some fifty, one for each set of pages that share code, and the browser hears of them only when the entry has run.
 */
export function frameChunk(): Plugin {
  let frameModules: ReadonlySet<string> = new Set();
  return {
    name: 'frame-chunk',
    // The pages of tests and benches are bundled in their own ways.
    apply: ({ build }) => [build?.rolldownOptions?.input].flat().includes('app.html'),
    buildEnd() {
      const early = findImported(this, earlyRoots);
      frameModules = new Set([...findImported(this, frameRoots)].filter((id) => !early.has(id)));
    },
    config: () => {
      const groups = [{ name: NAME, test: (id: string) => frameModules.has(id) }];
      return {
        build: { rolldownOptions: { output: { codeSplitting: { includeDependenciesRecursively: false, groups } } } },
      };
    },
    transformIndexHtml: {
      order: 'post',
      handler(_, { path, bundle = {} }) {
        const frame = Object.values(bundle).find((file) => file.type === 'chunk' && file.name === NAME);
        if (path !== '/app.html' || !frame) return undefined;
        return [
          {
            tag: 'link',
            injectTo: 'head',
            attrs: { rel: 'modulepreload', crossorigin: true, href: `/${frame.fileName}` },
          },
        ];
      },
    },
  };
}

/** The roots, and all that they import without waiting for a need. */
function findImported(build: Rolldown.PluginContext, roots: readonly RegExp[]): ReadonlySet<string> {
  const found = new Set([...build.getModuleIds()].filter((id) => roots.some((root) => root.test(id))));
  for (const id of found) for (const imported of build.getModuleInfo(id)?.importedIds ?? []) found.add(imported);
  return found;
}
