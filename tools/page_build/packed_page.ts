import { isAbsolute } from 'node:path';
import type { Plugin } from 'vite';
import { build } from 'vite';

const query = '?page';

/**
 * Lets the program import a page of its own as text: `import page from '#feature/some_page.ts?page'` gives one document
 * that holds the module, everything it imports and nothing from outside. The module's one export is called with the
 * page's window.
 */
export function packedPages(): Plugin {
  return {
    name: 'packed-pages',
    enforce: 'pre',
    async resolveId(source, importer) {
      if (!source.endsWith(query)) return undefined;
      const resolved = await this.resolve(source.slice(0, -query.length), importer);
      return resolved && `${resolved.id}${query}`;
    },
    async load(id) {
      if (!id.endsWith(query)) return undefined;
      const { code, files } = await pack(id.slice(0, -query.length));
      for (const file of files) this.addWatchFile(file);
      return `export default ${JSON.stringify(makeDocument(code))};`;
    },
  };
}

async function pack(entry: string): Promise<{ code: string; files: readonly string[] }> {
  const built = await build({
    configFile: false,
    logLevel: 'error',
    build: {
      write: false,
      // Syntax for the web views of old phones.
      target: 'es2017',
      lib: { entry, formats: ['iife'], name: 'page', fileName: 'page' },
    },
  });
  const [output] = [built].flat();
  const chunks = output && 'output' in output ? output.output.filter((file) => file.type === 'chunk') : [];
  const [chunk] = chunks;
  if (!chunk || chunks.length > 1) throw new Error(`${entry} doesn't fit into one script`);
  // The compiler adds modules of its own that are no files.
  return { code: chunk.code, files: chunk.moduleIds.filter((file) => isAbsolute(file)) };
}

function makeDocument(code: string): string {
  // Inside a script the browser looks for nothing but its end.
  const script = `${code};for (const name in page) page[name](window);`.replaceAll('</script', '<\\/script');
  return `<!doctype html><html><head><meta charset="utf-8"></head><body><script>${script}</script></body></html>`;
}
