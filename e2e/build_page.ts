import { build } from 'vite';
import viteConfig from '../vite.config.ts';

/** A page of the tests' own, as one script that defines a global name, and its style sheet. */
export async function buildPage(entry: string, name: string): Promise<{ script: string; styles: string }> {
  const built = await build({
    ...viteConfig,
    configFile: false,
    logLevel: 'silent',
    define: { ...viteConfig.define, 'process.env.NODE_ENV': JSON.stringify('production') },
    build: { write: false, target: 'es2022', lib: { entry, name, formats: ['iife'] } },
  });
  const [output] = [built].flat();
  const files = output && 'output' in output ? output.output : [];
  const textsOf = (type: 'chunk' | 'asset') =>
    files.map((file) => (file.type !== type ? '' : file.type === 'chunk' ? file.code : String(file.source))).join('\n');
  return { script: textsOf('chunk'), styles: textsOf('asset') };
}
