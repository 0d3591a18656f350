import { defineConfig, mergeConfig } from 'vitest/config';
import viteConfig from './vite.config.ts';

// Test files share a worker (isolate: false): a new one for each costs ten times the time. test/setup.ts gives each
// file a clean start instead.
export default mergeConfig(
  viteConfig,
  defineConfig({
    test: {
      isolate: false,
      // Long runs on a busy machine: a test that is given up goes on in the worker, and fails those behind it.
      testTimeout: 60_000,
      hookTimeout: 60_000,
      restoreMocks: true,
      unstubEnvs: true,
      unstubGlobals: true,
      projects: [
        {
          // Rules, state, parsing: *.test.ts, without a page.
          extends: true,
          test: {
            name: 'logic',
            include: ['{src,local,tools}/**/*.test.ts'],
            environment: 'node',
            globalSetup: 'test/phone_bundle_folder.ts',
            setupFiles: ['test/setup.ts'],
          },
        },
        {
          // Screens and parts of them: *.test.tsx, in a simulated page.
          extends: true,
          resolve: { mainFields: ['module', 'main'] },
          test: {
            name: 'screens',
            include: ['src/**/*.test.tsx'],
            environment: 'happy-dom',
            setupFiles: ['test/setup.ts', 'test/setup.screens.ts'],
            // These import `react-native`, which only Vite knows how to replace.
            server: { deps: { inline: [/react-native-svg/, /react-native-safe-area-context/] } },
          },
        },
      ],
    },
  }),
);
