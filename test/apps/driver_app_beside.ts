/**
 * A second driver's phone, or a third, before the same cloud and on the same clock:
 *
 *     const tom = await startDriverApp();
 *     const maria = await startDriverAppBeside(tom);
 *
 * The program keeps its services and its clock in its files, as on a phone, where it is alone. So each further phone gets a
 * copy of the whole program, bundled once in a run. It shares nothing with the test's own copy but the local world.
 */
import { existsSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { createRequire } from 'node:module';
import { fileURLToPath } from 'node:url';
import { Script } from 'node:vm';
import { build, loadConfigFromFile } from 'vite';
import { onTestFinished } from 'vitest';
import type { DriverApp, openDriverApp } from './driver_app.ts';

interface PhoneProgram {
  readonly openDriverApp: typeof openDriverApp;
}

/** What all phones share. */
const sharedFiles = /\/(local\/.*|test\/apps\/cloud_in_process)\.ts$/;
const root = fileURLToPath(new URL('../..', import.meta.url));

let program: Promise<{ readonly script: Script; readonly shared: ReadonlyMap<string, unknown> }> | undefined;

/** It ends with the test. */
export async function startDriverAppBeside(first: DriverApp): Promise<DriverApp> {
  const { app, close } = await openDriverAppBeside(first);
  onTestFinished(close);
  await app.start();
  return app;
}

/** The same for a script, which starts the app and ends it itself, before the first one. */
export async function openDriverAppBeside(first: DriverApp): Promise<ReturnType<typeof openDriverApp>> {
  program ??= loadProgram();
  const { script, shared } = await program;
  const requireBuiltIn = createRequire(import.meta.url);
  const module = { exports: {} };
  script.runInThisContext()(module.exports, (id: string) => shared.get(id) ?? requireBuiltIn(id), module);
  return (module.exports as PhoneProgram).openDriverApp(first.phone.clock);
}

interface Bundle {
  readonly code: string;
  readonly sharedIds: readonly string[];
}

async function loadProgram() {
  const { code, sharedIds } = await findBundle();
  const shared = new Map<string, unknown>();
  for (const id of sharedIds) shared.set(`shared:${id}`, await import(/* @vite-ignore */ id));
  const script = new Script(`(function (exports, require, module) {${code}\n})`, { filename: 'driver_app_beside.cjs' });
  return { script, shared };
}

/** A script has no folder to keep it in. */
async function findBundle(): Promise<Bundle> {
  const { PHONE_BUNDLE: file } = process.env;
  if (file && existsSync(file)) return JSON.parse(readFileSync(file, 'utf8'));
  const bundle = await bundleProgram();
  if (file) {
    // Another worker may read it, or make it too: it comes whole.
    writeFileSync(`${file}.${process.pid}`, JSON.stringify(bundle));
    renameSync(`${file}.${process.pid}`, file);
  }
  return bundle;
}

async function bundleProgram(): Promise<Bundle> {
  const config = await loadConfigFromFile({ command: 'build', mode: 'test' }, undefined, root, 'silent');
  const sharedIds = new Set<string>();
  const output = await build({
    root,
    configFile: false,
    logLevel: 'error',
    mode: 'test',
    resolve: config?.config.resolve ?? {},
    ssr: { noExternal: true },
    plugins: [
      {
        name: 'shared-files',
        enforce: 'pre',
        async resolveId(source, importer, options) {
          const found = source === 'vitest' ? { id: source } : await this.resolve(source, importer, options);
          if (!found || (source !== 'vitest' && !sharedFiles.test(found.id))) return found;
          sharedIds.add(found.id);
          // As it stands there, it comes back in the bundle's `require`.
          return { id: `shared:${found.id}`, external: true };
        },
      },
    ],
    build: {
      ssr: 'test/apps/driver_app.ts',
      write: false,
      minify: false,
      assetsInlineLimit: 0,
      rolldownOptions: { output: { format: 'cjs', codeSplitting: false } },
    },
  });
  const [bundle] = [output].flat();
  if (!bundle || !('output' in bundle)) throw new Error('No bundle of the driver app');
  return { code: bundle.output[0].code, sharedIds: [...sharedIds] };
}
