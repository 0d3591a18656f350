import type { DeviceHttp } from '#device/network/http.ts';
import { NETWORK_REQUEST_FAILED } from '#device/network/http.ts';
import type { FakeClock } from '#device/testing/fake_clock.ts';
import type { DeviceClock } from '#device/time/clock.ts';
import type { Cloud, CloudAnswer } from '#local/cloud/server.ts';
import { findSession } from '#local/cloud/sessions.ts';
import type { CookieJars } from '#local/phone_host/cookie_jars.ts';
import type { Phone } from '#local/phones.ts';
import type { SeededRandom } from '#local/seeded_random.ts';

/** How many of a hundred requests go wrong, and how. */
export interface NetworkHealth {
  readonly isOffline: boolean;
  /** The request never arrives. */
  readonly lost: number;
  /** The cloud does what it is asked, and the phone is told that the network failed. */
  readonly unanswered: number;
  /** The same, but it arrives only after minutes: perhaps behind its own repeat, or after the app's death. */
  readonly late: number;
  /** The phone never hears of it again, whether or not the request has arrived. */
  readonly mute: number;
}

export const goodNetwork: NetworkHealth = { isOffline: false, lost: 0, unanswered: 0, late: 0, mute: 0 };

/** The road between one phone and the cloud. What is on it when the app dies goes on travelling. */
export class FailingNetwork {
  health = goodNetwork;
  /** Sees each request as it leaves. One for which it answers true vanishes, whatever the health. */
  swallows: (url: string, body: string) => boolean = () => false;
  private readonly random: SeededRandom;
  private readonly world: FakeClock;
  private readonly cloud: Cloud;
  private readonly jars: CookieJars;
  private readonly phone: Phone;
  private readonly tell: (line: string) => void;

  constructor(
    random: SeededRandom,
    world: FakeClock,
    cloud: Cloud,
    jars: CookieJars,
    phone: Phone,
    tell: (line: string) => void,
  ) {
    this.random = random;
    this.world = world;
    this.cloud = cloud;
    this.jars = jars;
    this.phone = phone;
    this.tell = tell;
  }

  /** The HTTP client as one process of the app sees it: its clock tells whether it still lives. */
  connect(process: DeviceClock): DeviceHttp {
    const fetch: DeviceHttp['fetch'] = (input, init = {}) => this.send(process, String(input), init);
    return { fetch, openRequest: (method, url) => ({ send: (options) => fetch(url, { ...options, method }) }) };
  }

  private send(process: DeviceClock, url: string, init: RequestInit): Promise<Response> {
    const { random, world } = this;
    if (this.swallows(url, String(init.body))) return new Promise(() => undefined);
    const fate = this.pickFate();
    const travelMs = fate === 'late' ? random.integer(60_000, 400_000) : random.integer(10, 900);
    const returnMs = random.integer(10, 900);
    const patienceMs = random.integer(10, 5000);
    const arrives = fate !== 'lost' && (fate !== 'mute' || random.integer(0, 1) === 1);
    // The cookies are those of the moment when the request leaves.
    const headers = this.headersOf(url, init);
    const what = `${new URL(url).pathname} ${/"mutationUuid":"[^"]*"/.exec(String(init.body))?.[0] ?? ''}`;
    this.tell(`${what} leaves, ${fate}, for the drivers ${findSession(headers.cookie).driverIds ?? 'nobody'}`);

    return new Promise((resolve, reject) => {
      const fail = () => reject(new TypeError(NETWORK_REQUEST_FAILED));
      const isAnswered = fate === 'good';
      if (!isAnswered && fate !== 'mute') process.setTimeout(fail, patienceMs);
      if (!arrives) return;
      world.setTimeout(async () => {
        const answer = await this.respond(url, init, headers);
        this.tell(`${what} has arrived, status ${answer?.status ?? 200}`);
        if (!isAnswered) return;
        process.setTimeout(() => {
          // Its caller may have given up.
          if (!answer || init.signal?.aborted) return fail();
          if (init.credentials !== 'omit') this.keepCookies(url, answer);
          resolve(toResponse(url, answer));
        }, returnMs);
      }, travelMs);
    });
  }

  private pickFate(): 'good' | Exclude<keyof NetworkHealth, 'isOffline'> {
    const { isOffline, lost, unanswered, late, mute } = this.health;
    if (isOffline) return 'lost';
    const dice = this.random.integer(1, 100);
    if (dice <= lost) return 'lost';
    if (dice <= lost + unanswered) return 'unanswered';
    if (dice <= lost + unanswered + late) return 'late';
    return dice <= lost + unanswered + late + mute ? 'mute' : 'good';
  }

  private headersOf(url: string, init: RequestInit): Record<string, string> {
    const cookie = init.credentials === 'omit' ? '' : this.jars.headerFor(this.phone, ['http'], url);
    return { ...(cookie && { cookie }), ...Object.fromEntries(new Headers(init.headers)) };
  }

  private respond(url: string, init: RequestInit, headers: Record<string, string>): Promise<CloudAnswer | undefined> {
    const { hostname, pathname: path, searchParams: query } = new URL(url);
    return this.cloud.respond({
      method: init.method ?? 'GET',
      hostname,
      path,
      query,
      headers,
      phone: this.phone,
      readBody: async () => Buffer.from(String(init.body ?? '')),
      nowMs: this.world.nowMs,
    });
  }

  private keepCookies(url: string, { headers }: CloudAnswer): void {
    const setCookie = headers?.['set-cookie'];
    if (setCookie) this.jars.keep(this.phone, ['http'], url, [setCookie].flat().map(String));
  }
}

/** Its body is there at once. A real one is read in turns of its own, which no moved clock waits for. */
function toResponse(url: string, { status = 200, headers = {}, body = '' }: CloudAnswer): Response {
  const text = String(body);
  const rows = Object.entries(headers).map(([name, value]): [string, string] => [name, String(value)]);
  const response = {
    url,
    status,
    ok: status >= 200 && status < 300,
    statusText: '',
    headers: new Headers(rows),
    text: async () => text,
    json: async () => JSON.parse(text),
  };
  return response as unknown as Response;
}
