/*
 * Tells which of the program's source modules the page has fetched so far, by comparing the list
 * of source files with the browser's record of loaded resources.
 */
import { makeService } from '#device/service.ts';

export interface ModuleLoadingRecord {
  /** Only under the development server: a build has joined its modules. */
  readonly hasRambundleIntrospection: boolean;
  readonly loadedPercent: number;
  readonly loadedModules: readonly string[];
  readonly waitingModules: readonly string[];
  readonly allModules: readonly string[];
}

export interface BundleIntrospection {
  read(): ModuleLoadingRecord;
}

function readModules(): ModuleLoadingRecord {
  // Only the keys of the glob are used; its values are lazy loaders, so listing the modules loads
  // none.
  const allModules = import.meta.env.DEV
    ? Object.keys(import.meta.glob(['/src/**/*.{ts,tsx}', '!**/*.{test,d}.{ts,tsx}']))
    : [];
  // The pathname drops host and query, so an address ending in /src/a.ts?t=1 matches the key
  // /src/a.ts.
  const fetched = new Set(performance.getEntriesByType('resource').map(({ name }) => new URL(name).pathname));
  const loadedModules = allModules.filter((name) => fetched.has(name));
  // With 3 of 8 modules loaded this gives 38. Dividing by 1 when the list is empty yields 0
  // instead of NaN.
  return {
    hasRambundleIntrospection: allModules.length > 0,
    loadedPercent: Math.round((100 * loadedModules.length) / (allModules.length || 1)),
    loadedModules,
    waitingModules: allModules.filter((name) => !fetched.has(name)),
    allModules,
  };
}

export const bundleIntrospection = makeService<BundleIntrospection>(() => ({ read: readModules }));
