import { readdirSync } from 'node:fs';
import { pathToFileURL } from 'node:url';

/** The paths of the modules in a folder, without their tests. */
export function listModules(folder: string): readonly string[] {
  return readdirSync(folder)
    .filter((name) => name.endsWith('.ts') && !name.endsWith('.test.ts'))
    .map((name) => folder + name);
}

/** So a new route or resolver is a new file, and stands in no list. */
export function importFolder<Module>(folder: string): Promise<Module[]> {
  return Promise.all(listModules(folder).map((path) => import(pathToFileURL(path).href)));
}
