import { defineConfig } from 'vitest/config';

// The built apps in a real browser, file beside file: npx vitest run --config e2e/vitest.config.ts
export default defineConfig({
  test: {
    include: ['e2e/**/*.e2e.ts'],
    globalSetup: 'e2e/start_program.ts',
    isolate: false,
    maxWorkers: 4,
    testTimeout: 120_000,
    hookTimeout: 60_000,
  },
});
