import { build } from 'vite';
import viteConfig from '../vite.config.ts';

/** A page of the tests' own, built like the program: one module and its style sheet. */
export async function buildPage(entry: string): Promise<{ script: string; styles: string }> {
  const built = await build({
    ...viteConfig,
    configFile: false,
    logLevel: 'silent',
    build: {
      write: false,
      target: 'es2022',
      cssCodeSplit: false,
      assetsInlineLimit: Number.MAX_SAFE_INTEGER,
      rolldownOptions: { input: entry, output: { codeSplitting: false } },
    },
  });
  const [output] = [built].flat();
  const files = output && 'output' in output ? output.output : [];
  return {
    script: files.map((file) => (file.type === 'chunk' ? file.code : '')).join('\n'),
    styles: files.map((file) => (file.type === 'asset' ? String(file.source) : '')).join('\n'),
  };
}
