/*
 * Makes the font setting for a canvas at a given size, and registers three subsets of Roboto from
 * the installed package when first asked.
 */
import { createRequire } from 'node:module';
import { GlobalFonts } from '@napi-rs/canvas';

let families: string | undefined;

/** The apps' own letters, whatever this machine has installed. */
export function fontOf(size: number): string {
  // A letter that the first family lacks is taken from the next.
  families ??= ['latin', 'latin-ext', 'vietnamese'].map(registerSubset).join(', ');
  return `${size}px ${families}`;
}

function registerSubset(subset: string): string {
  const file = createRequire(import.meta.url).resolve(`@fontsource/roboto/files/roboto-${subset}-500-normal.woff2`);
  GlobalFonts.registerFromPath(file, `Roboto ${subset}`);
  return `"Roboto ${subset}"`;
}
