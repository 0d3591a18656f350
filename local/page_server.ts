/** The pages that a browser opens: from the sources while developing, or as built into `dist/`. */
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import type { IncomingMessage, Server, ServerResponse } from 'node:http';
import { extname } from 'node:path';
import { fileURLToPath } from 'node:url';
import { gzipSync } from 'node:zlib';
import { bundleIdsToAppName, isKnownApp } from '#core/build/app_identity.ts';
import type { PhonePage } from '#device/network/phone_host_protocol.ts';
import { localServiceSettings } from './cloud/diagnostics/service_settings.ts';
import { ensureBrowserId } from './phones.ts';
import { localMapSettings } from './tiles/map_settings.ts';
import { worldAheadMs } from './world_clock.ts';

export interface PageServer {
  answer(incoming: IncomingMessage, outgoing: ServerResponse): Promise<void>;
}

const root = new URL('../', import.meta.url);
const contentTypes: Readonly<Record<string, string>> = {
  '.css': 'text/css',
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript',
  '.json': 'application/json',
  '.mjs': 'text/javascript',
  '.mp3': 'audio/mpeg',
  '.pdf': 'application/pdf',
  '.png': 'image/png',
  '.svg': 'image/svg+xml',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
  '.webp': 'image/webp',
  '.woff2': 'font/woff2',
};

/** What the development server must keep to itself. */
export const withheldFromPages = {
  // Vite lets every page below "localhost" read what it serves, and the gateways' own pages run scripts there.
  cors: false,
  // The sign-ins, and what Vite withholds by itself: its own list counts for nothing beside this one.
  fs: {
    deny: ['**/.local/**', '**/.git/**', '.env', '.env.*', '.npmrc', '.yarnrc.yml', '*.{crt,pem,key,p12,pfx,cer,der}'],
  },
};

/** The devtools list the modules that have loaded, and a browser remembers only its first 250 files by itself. */
const rememberEveryModule = '<script>performance.setResourceTimingBufferSize(20000)</script>';

export async function servePagesFromSources(server: Server): Promise<PageServer> {
  const { createServer } = await import('vite');
  const vite = await createServer({
    root: fileURLToPath(root),
    appType: 'custom',
    server: { middlewareMode: true, hmr: { server }, ...withheldFromPages },
  });
  return {
    async answer(incoming, outgoing) {
      const page = findPage(incoming.url ?? '/');
      if (!page) {
        return vite.middlewares(incoming, outgoing, () => notFound(outgoing));
      }
      const source = readFileSync(new URL(page.file, root), 'utf8');
      const html = await vite.transformIndexHtml(`/${page.file}`, source);
      sendPage(incoming, outgoing, page, html.replace('<head>', `<head>${rememberEveryModule}`));
    },
  };
}

export async function servePagesAsBuilt(): Promise<PageServer> {
  const folder = new URL(`${process.env.BUILD_DIR ?? 'dist'}/`, root);
  if (!existsSync(folder)) throw new Error('There is no build yet: run "npm run build" first');
  // Held in memory: a build that runs later, for the tests say, replaces the folder under the running program. And only
  // what is listed here can be asked for, so no path leads out of the folder.
  const names = readdirSync(folder, { recursive: true, encoding: 'utf8' }).filter((name) => extname(name));
  const files = new Map(names.map((name) => [name, readFileSync(new URL(name, folder))]));
  return {
    async answer(incoming, outgoing) {
      const page = findPage(incoming.url ?? '/');
      if (page) return sendPage(incoming, outgoing, page, String(files.get(page.file)));
      const name = decodeURIComponent((incoming.url ?? '').slice(1).split('?')[0] ?? '');
      // A published update is the same files under a path of its own.
      const file = files.get(name.replace(/^builds\/\d+\//, ''));
      if (!file) return notFound(outgoing);
      outgoing.setHeader('content-type', contentTypes[extname(name)] ?? 'application/octet-stream');
      // A built file's name changes with its content.
      outgoing.setHeader('cache-control', 'max-age=31536000, immutable');
      sendBuiltFile(incoming, outgoing, extname(name), file);
    },
  };
}

const compressible: ReadonlySet<string> = new Set(['.css', '.js', '.json', '.mjs', '.svg', '.tsv', '.ttf', '.wasm']);
const compressed = new WeakMap<Buffer, Buffer>();

function sendBuiltFile(incoming: IncomingMessage, outgoing: ServerResponse, extension: string, file: Buffer): void {
  outgoing.setHeader('vary', 'accept-encoding');
  if (!compressible.has(extension) || !/\bgzip\b/.test(String(incoming.headers['accept-encoding']))) {
    return void outgoing.end(file);
  }
  if (!compressed.has(file)) compressed.set(file, gzipSync(file, { level: 4 }));
  outgoing.setHeader('content-encoding', 'gzip').end(compressed.get(file));
}

interface Page {
  readonly file: string;
  readonly phone?: PhonePage;
}

function findPage(address: string): Page | undefined {
  const { pathname, searchParams } = new URL(address, 'http://page');
  if (pathname === '/') return { file: 'index.html' };
  if (pathname === '/local/faults') return { file: 'faults.html' };
  if (pathname === '/local/office') return { file: 'office.html' };
  const [, place, bundleId] = /^\/(phone|app)\/([\w.]+)$/.exec(pathname) ?? [];
  if (!bundleId) return undefined;
  if (place === 'phone') return { file: 'phone.html' };
  const operatingSystem = searchParams.get('os') === 'ios' ? 'ios' : 'android';
  return { file: 'app.html', phone: { bundleId, operatingSystem, clockAheadMs: worldAheadMs() } };
}

function sendPage(incoming: IncomingMessage, outgoing: ServerResponse, { phone }: Page, html: string): void {
  ensureBrowserId(incoming.headers, outgoing);
  outgoing.setHeader('content-type', 'text/html; charset=utf-8');
  outgoing.end(phone ? withPhone(html, phone) : html);
}

/** Constants of the program depend on the phone, so it stands before every script, also those that Vite adds. */
function withPhone(html: string, phone: PhonePage): string {
  const name = isKnownApp(phone.bundleId) ? bundleIdsToAppName[phone.bundleId] : phone.bundleId;
  const globals = `window.__phone = ${JSON.stringify(phone)}; window.__build = ${JSON.stringify({ ...localServiceSettings(), ...localMapSettings })}`;
  return html
    .replace('<head>', `<head><script>${globals}</script>`)
    .replace(/<title>.*?<\/title>/, `<title>${name}</title>`);
}

function notFound(outgoing: ServerResponse): void {
  outgoing.writeHead(404, { 'content-type': 'text/plain' }).end('There is no such page');
}
