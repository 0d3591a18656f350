import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Plugin } from 'vite';

/**
 * The icon fonts name thousands of glyphs, and the program draws some hundred. Only those come into the page: the ones whose name
 * stands in the code as a text of its own.
 */
export function drawnGlyphs(): Plugin {
  let texts: ReadonlySet<string>;
  return {
    name: 'drawn-glyphs',
    apply: 'build',
    enforce: 'pre',
    buildStart() {
      texts = new Set(readCode('src').flatMap((code) => code.match(/(?<=['"])[a-z0-9-]+(?=['"])/g) ?? []));
    },
    transform: {
      filter: { id: /\/react-native-vector-icons\/glyphmaps\/[A-Za-z0-9]+\.json$/ },
      handler(json) {
        const glyphs: Record<string, unknown> = JSON.parse(json);
        return JSON.stringify(Object.fromEntries(Object.entries(glyphs).filter(([name]) => texts.has(name))));
      },
    },
  };
}

function readCode(folder: string): string[] {
  return readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((name) => /\.tsx?$/.test(name) && !/\.(generated|test)\./.test(name))
    .map((name) => readFileSync(join(folder, name), 'utf8'));
}
