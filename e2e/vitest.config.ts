import { defineConfig } from 'vitest/config';

// The built apps in a real browser, file beside file: npx vitest run --config e2e/vitest.config.ts
export default defineConfig({
  test: {
    include: ['e2e/**/*.e2e.ts'],
    globalSetup: 'e2e/start_program.ts',
    isolate: false,
    maxWorkers: '75%',
    // None of these is a measure of speed: they only end what hangs, also on a machine that is busy with other things.
    testTimeout: 240_000,
    hookTimeout: 60_000,
    // Real video, real sockets and real timers on a shared machine. `npm test` names each story that needed it: mend that one.
    retry: 1,
    expect: { poll: { timeout: 40_000 } },
  },
});
