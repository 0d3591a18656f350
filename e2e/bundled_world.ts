/**
 * The local world as one built program. Most stories start a world of their own, and from its several hundred sources that
 * takes as long as the story itself.
 */
import { mkdtempSync } from 'node:fs';
import { dirname, resolve } from 'node:path';
import { pathToFileURL } from 'node:url';
import type { Plugin } from 'vite';
import { build } from 'vite';
import { listModules } from '#local/cloud/import_folder.ts';

const importedFolders = ['routes', 'schema'].map((name) => `${resolve('local/cloud', name)}/`);

const keepingPlaces: Plugin = {
  name: 'world-in-its-place',
  enforce: 'pre',
  transform(code, id) {
    if (id.endsWith('/import_folder.ts')) {
      const importsOf = (folder: string) => listModules(folder).map((path) => `import(${JSON.stringify(path)})`);
      const rows = importedFolders.map((folder) => `${JSON.stringify(folder)}: () => [${importsOf(folder).join()}]`);
      return `const folders = {${rows.join()}}; export const importFolder = (folder) => Promise.all(folders[folder]());`;
    }
    // A module finds its data files where its source lies.
    return code
      .replaceAll('import.meta.dirname', JSON.stringify(dirname(id)))
      .replaceAll('import.meta.url', JSON.stringify(pathToFileURL(id).href));
  },
};

/** Answers the folder of its `main.js`: inside the project, where it finds its packages. */
export async function bundleWorld(): Promise<string> {
  const outDir = mkdtempSync(resolve('node_modules/.world-'));
  await build({
    configFile: false,
    logLevel: 'error',
    plugins: [keepingPlaces],
    ssr: { noExternal: ['graphql'] },
    build: { ssr: 'local/main.ts', outDir, minify: false, copyPublicDir: false },
  });
  return outDir;
}
