import { deviceHttp } from '#device/network/http.ts';
import { makeService } from '#device/service.ts';
import { deviceClock } from '#device/time/clock.ts';

export interface CrashReportSettings {
  /** The project's address with its public key: https://KEY@HOST/PROJECT. Empty: reports go to the console alone. */
  dsn: string;
  environment: string;
  release: string;
  dist: string;
}

export interface Breadcrumb {
  category: string;
  message: string;
  data?: unknown;
  timestampMs: number;
  level: 'info' | 'warning' | 'error';
}

export interface CrashEvent {
  message: string;
  /** 32 hexadecimal characters. */
  eventId?: string;
  extra?: Record<string, unknown>;
}

/** Reports of crashes, with what was known when they happened. Before `start` nothing leaves the phone. */
export interface CrashReports {
  start(settings: CrashReportSettings): void;
  setTag(name: string, value: string): void;
  setContext(name: string, context: Record<string, unknown>): void;
  addBreadcrumb(breadcrumb: Breadcrumb): void;
  captureEvent(event: CrashEvent): void;
  captureException(error: unknown): void;
}

const KEPT_BREADCRUMBS = 100;

function describeError(error: unknown): { message: string; extra: Record<string, unknown> } {
  if (error instanceof Error) return { message: error.message, extra: { name: error.name, stack: error.stack } };
  return { message: String(error), extra: {} };
}

/** A breadcrumb may hold anything that an action carried: what has no JSON text must not cost the report. */
function toJson(value: unknown): string {
  const parents: unknown[] = [];
  return JSON.stringify(value, function (this: unknown, _key, inner: unknown) {
    if (typeof inner === 'bigint') return String(inner);
    if (typeof inner !== 'object' || inner === null) return inner;
    while (parents.length > 0 && parents.at(-1) !== this) parents.pop();
    if (parents.includes(inner)) return '[circular]';
    parents.push(inner);
    return inner;
  });
}

function makeBrowserCrashReports(): CrashReports {
  let settings: CrashReportSettings | undefined;
  const tags: Record<string, string> = {};
  const contexts: Record<string, Record<string, unknown>> = {};
  let breadcrumbs: Breadcrumb[] = [];

  async function send(event: CrashEvent): Promise<void> {
    if (!settings?.dsn) return;
    const { dsn, ...build } = settings;
    const address = new URL(dsn);
    const key = address.username;
    address.username = '';
    try {
      await deviceHttp.current.fetch(address.href, {
        method: 'POST',
        credentials: 'omit',
        headers: { 'Content-Type': 'application/json', 'X-Report-Key': key },
        body: toJson({ ...build, ...event, happenedAtMs: deviceClock.current.nowMs(), tags, contexts, breadcrumbs }),
      });
    } catch {
      // The phone is offline, or the report can't be written down: reporting that would only fail in the same way.
    }
  }

  return {
    start(given) {
      settings = given;
    },
    setTag(name, value) {
      tags[name] = value;
    },
    setContext(name, context) {
      contexts[name] = context;
    },
    addBreadcrumb(breadcrumb) {
      breadcrumbs = [...breadcrumbs.slice(1 - KEPT_BREADCRUMBS), breadcrumb];
    },
    captureEvent(event) {
      console.error(event.message);
      void send(event);
    },
    captureException(error) {
      console.error(error);
      void send(describeError(error));
    },
  };
}

export const crashReports = makeService<CrashReports>(makeBrowserCrashReports);
