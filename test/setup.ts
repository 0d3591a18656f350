// Runs before every test file. The files share a worker, so what one leaves behind is taken away here.
import { afterAll, afterEach, vi } from 'vitest';

vi.resetModules(); // The project's own modules load anew, with their first state.
// As in an app that has run for a moment.
await (await import('#localization/translations/tables.ts')).loadEveryLanguage();
const names = new Set(Reflect.ownKeys(globalThis));
const env = { ...process.env };

afterEach(() => {
  vi.useRealTimers();
});

afterAll(() => {
  for (const name of Reflect.ownKeys(globalThis)) {
    if (!names.has(name)) Reflect.deleteProperty(globalThis, name);
  }
  // Key by key: the object itself is the process's own, and only a change on it reaches the time zone.
  for (const key of Object.keys(process.env)) if (!(key in env)) delete process.env[key];
  Object.assign(process.env, env);
  if (typeof document !== 'undefined') {
    document.body.replaceChildren();
    localStorage.clear();
    sessionStorage.clear();
  }
});
