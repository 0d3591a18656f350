/*
 * Tests the whole local world from outside, over real HTTP requests and WebSockets to its port.
 * The helpers play a phone's page: they wrap an app's request into a call to the relay and unwrap
 * the answer, while sockets go through a relay path of their own. Extra cloud routes report what
 * reached them, which shows what the relay passed on, kept back or added. All tests share one
 * world with its cookies and faults, so those that depend on cookies clear them first, and faults
 * are switched off after use.
 */
import type { OutgoingHttpHeaders } from 'node:http';
import { request } from 'node:http';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { outsideHosts } from '#connection/hosts/deployment_constants.ts';
import { wireHeaders } from '#connection/wire_types.ts';
import type {
  CookiesAnswer,
  CookiesRequest,
  HttpAnswerHead,
  HttpRequestHead,
} from '#device/network/phone_host_protocol.ts';
import {
  decodeHeader,
  encodeHeader,
  eventsPath,
  httpAnswerHeader,
  httpRelayPath,
  httpRequestHeader,
  phoneHostPaths,
  socketOpenedMessage,
  socketRelayPath,
  webViewAddress,
  webViewFailureAttribute,
  webViewPath,
} from '#device/network/phone_host_protocol.ts';
import type { CloudRoutes } from './cloud/server.ts';
import { loadCloudRoutes } from './cloud/server.ts';
import type { Faults } from './faults.ts';
import { noFaults } from './faults.ts';
import type { World } from './world.ts';
import { startWorld } from './world.ts';

const cloudUrl = 'https://cloud.korvane.example';
const bundleId = 'com.korvane.driver';
/**
 * Two browsers, told apart by the value of their `phone_browser` cookie. The second shows that
 * nothing of the first leaks into it.
 */
const maria = '11111111-1111-4111-8111-111111111111';
const tom = '22222222-2222-4222-8222-222222222222';

/** Routes that tell what arrived, beside the cloud's own. */
const testRoutes: CloudRoutes = {
  routes: [
    {
      method: 'POST',
      path: '/echo',
      // Sends back what arrived, so a test can compare it with what was sent.
      answer: async ({ headers, readBody, hostname }) => ({
        body: JSON.stringify({
          cookie: headers.cookie,
          client: headers['x-client'],
          hostname,
          body: `${await readBody()}`,
        }),
      }),
    },
    {
      method: 'GET',
      path: '/sign-in',
      // The target is relative, and the two cookies come as separate headers: the relay has to
      // resolve the one and keep both of the others.
      answer: () => ({
        status: 302,
        headers: { location: '/signed-in?as=maria', 'set-cookie': ['session=s1; HttpOnly; Secure', 'lang=en; Path=/'] },
      }),
    },
    { method: 'GET', path: '/signed-in', answer: ({ headers }) => ({ body: `cookies: ${headers.cookie}` }) },
    {
      method: 'GET',
      path: '/leave',
      // Leads to another host, for the test of which headers travel along.
      answer: () => ({ status: 302, headers: { location: `https://${outsideHosts.statusPage}/headers` } }),
    },
    { method: 'GET', path: '/headers', answer: ({ headers }) => ({ body: JSON.stringify(headers) }) },
  ],
  sockets: [
    {
      path: '/echo',
      // The first message tells which headers came with the opening. After that each message is
      // sent back, except "bye", which closes with a code of its own.
      open: (socket, { headers }) => {
        socket.send(`${headers['x-client']} ${headers.cookie}`);
        socket.on('message', (data) => (String(data) === 'bye' ? socket.close(4001, 'bye') : socket.send(data)));
      },
    },
    {
      path: '/ping',
      // Pings at once; the message follows only when a pong has come back.
      open: (socket) => {
        socket.on('pong', () => socket.send('pong came'));
        socket.ping();
      },
    },
  ],
};

let world: World;
beforeAll(async () => {
  const own = await loadCloudRoutes();
  const startPages = async () => ({
    answer: async (_: unknown, outgoing: { end(text: string): void }) => outgoing.end('page'),
  });
  // The cloud's own HTTP routes stay, as the fault tests need its server time. The sockets are the
  // test's alone.
  world = await startWorld({
    port: 0,
    startPages,
    cloudRoutes: { routes: [...own.routes, ...testRoutes.routes], sockets: testRoutes.sockets },
  });
});
afterAll(() => world.close());

interface Answer {
  readonly status: number | undefined;
  readonly headers: Readonly<Record<string, unknown>>;
  readonly body: string;
}

/**
 * What the phone's own page would send. It is a function because the port is known only once the
 * world runs.
 */
const pageHeaders = (browserId: string): OutgoingHttpHeaders => ({
  host: `localhost:${world.port}`,
  origin: `http://localhost:${world.port}`,
  cookie: `phone_browser=${browserId}`,
});

/**
 * `node:http` sends headers such as Host and Origin as they are given and follows no redirect, so
 * a test can forge the former and see a 302 itself.
 */
function call(method: string, path: string, headers: OutgoingHttpHeaders, body = ''): Promise<Answer> {
  return new Promise((resolve, reject) => {
    request({ host: '127.0.0.1', port: world.port, method, path, headers }, async (answer) => {
      resolve({ status: answer.statusCode, headers: answer.headers, body: await text(answer) });
    })
      .on('error', reject)
      .end(body);
  });
}

/** A request as an app's HTTP client makes it; nothing when it failed. */
async function fetchAsApp(url: string, options: Partial<HttpRequestHead> & { body?: string; browserId?: string } = {}) {
  // `body` and `browserId` belong to the call; all the rest replaces the defaults in the described
  // request.
  const { body, browserId = maria, ...changes } = options;
  const head: HttpRequestHead = { bundleId, method: 'GET', url, headers: [], credentials: 'include', ...changes };
  const headers = { ...pageHeaders(browserId), [httpRequestHeader]: encodeHeader(head) };
  const answer = await call('POST', httpRelayPath(head), headers, body);
  // The relay's own status is 200 even if the app's request failed. How that one went is told by a
  // header, and without that header there was no answer.
  expect(answer.status).toBe(200);
  const answerHead = answer.headers[httpAnswerHeader];
  if (typeof answerHead !== 'string') return undefined;
  return { ...(decodeHeader(answerHead) as HttpAnswerHead), body: answer.body };
}

async function askCookies(cookiesRequest: CookiesRequest, browserId = maria): Promise<CookiesAnswer['cookies']> {
  const answer = await call('POST', phoneHostPaths.cookies, pageHeaders(browserId), JSON.stringify(cookiesRequest));
  return JSON.parse(answer.body).cookies;
}

/**
 * For one app in the first browser. The two jars are separate and have to be emptied one by one.
 */
async function clearCookies(): Promise<void> {
  await askCookies({ bundleId, jar: 'http', do: 'clear' });
  await askCookies({ bundleId, jar: 'web', do: 'clear' });
}

async function withFaults(faults: Partial<Faults>, run: () => Promise<void>): Promise<void> {
  const switchTo = (now: Partial<Faults>) =>
    call('POST', '/local/faults', pageHeaders(maria), JSON.stringify({ bundleId, faults: now }));
  // Makes sure that the switch was accepted; otherwise `run` would test a world without the fault.
  expect((await switchTo(faults)).status).toBe(200);
  try {
    await run();
  } finally {
    // Also after a failure, or the fault would stay on for the tests that follow.
    await switchTo(noFaults);
  }
}

/** What a page's socket hears, and how it ends: a list that grows. */
function listen(path: string, says: readonly string[] = []): readonly string[] {
  const { host = '', origin = '', cookie = '' } = pageHeaders(maria);
  const socket = new WebSocket(`ws://127.0.0.1:${world.port}${path}`, { headers: { host, origin, cookie } });
  const heard: string[] = [];
  socket.on('message', (data) => {
    heard.push(String(data));
    // What is to be said waits until the relay reports that the socket behind it is open.
    if (String(data) === socketOpenedMessage) for (const message of says) socket.send(message);
  });
  socket.on('ping', () => heard.push('ping'));
  socket.on('error', (error) => heard.push(error.message));
  // An end without a reason leaves a space after the code, hence '1006 ' in the tests.
  socket.on('close', (code, reason) => heard.push(`${code} ${reason}`));
  // Returned while still empty. The listeners go on filling the same array, which the tests poll.
  return heard;
}

/**
 * A browser's WebSocket can't set headers, so the app's travel in the address.
 */
const echoSocket = (url: string) => socketRelayPath({ bundleId, url, headers: [['X-Client', 'driver']] });

describe('who may call', () => {
  // Host and origin agree here, so comparing them with each other wouldn't be enough to refuse the
  // call.
  const foreign = { host: 'evil.example', origin: 'http://evil.example' };
  test.each<[string, string, string, OutgoingHttpHeaders]>([
    ['another site that sends its own origin', 'POST', phoneHostPaths.http, { origin: 'http://evil.example' }],
    ['a request without an origin', 'POST', phoneHostPaths.cookies, { origin: undefined }],
    ['a name that somebody let point to this machine', 'POST', phoneHostPaths.http, foreign],
    ['a page under a name that somebody let point to this machine', 'GET', '/', foreign],
    ['an address opened from another site', 'GET', phoneHostPaths.http, { origin: undefined }],
    [
      'another site that frames a web view',
      'GET',
      webViewPath({ bundleId, url: `${cloudUrl}/sign-in`, sharesCookies: true }),
      { 'sec-fetch-site': 'cross-site' },
    ],
    [
      'a web view in a tab, which a link in a message has opened',
      'GET',
      webViewPath({ bundleId, url: `${cloudUrl}/sign-out`, sharesCookies: true }),
      { origin: undefined, 'sec-fetch-site': 'same-origin', 'sec-fetch-dest': 'document' },
    ],
    ['another site that switches faults', 'POST', '/local/faults', { origin: 'http://evil.example' }],
    ['a form in a web view', 'POST', phoneHostPaths.cookies, { 'sec-fetch-mode': 'navigate' }],
  ])('%s is refused', async (_, method, path, changes) => {
    // An undefined change takes the header away altogether; `node:http` throws on a header without
    // a value.
    const headers = Object.entries({ ...pageHeaders(maria), ...changes }).filter(([, value]) => value !== undefined);
    expect((await call(method, path, Object.fromEntries(headers))).status).toBe(403);
  });

  test('a socket of another site is refused', async () => {
    const socket = new WebSocket(`ws://127.0.0.1:${world.port}${echoSocket(cloudUrl)}`, {
      origin: 'http://evil.example',
    });
    // `ws` reports a refused opening as an error that names the HTTP status.
    const refusal = await new Promise<Error>((resolve) => socket.on('error', resolve));
    expect(refusal.message).toContain('403');
  });
});

describe('requests of an app', () => {
  test('headers that a browser forbids arrive, and the answer shows its cookies', async () => {
    await clearCookies();
    // With "omit" no kept cookies are sent, yet the one that the app sets by hand must arrive. The
    // umlauts test the encoding of both address and body.
    const sent = await fetchAsApp(`${cloudUrl}/echo?q=ü`, {
      method: 'POST',
      headers: [
        ['Cookie', 'session=of-tom'],
        ['X-Client', 'driver'],
      ],
      credentials: 'omit',
      body: 'grüße',
    });
    const arrived = { cookie: 'session=of-tom', client: 'driver', hostname: 'cloud.korvane.example', body: 'grüße' };
    expect(JSON.parse(sent?.body ?? '')).toEqual(arrived);
  });

  test('redirects are followed, and their cookies kept for this app in this browser alone', async () => {
    await clearCookies();
    // The cookies come with the redirect and must already be sent with the request that follows
    // it.
    const signedIn = await fetchAsApp(`${cloudUrl}/sign-in`);
    expect(signedIn).toMatchObject({
      status: 200,
      url: `${cloudUrl}/signed-in?as=maria`,
      body: 'cookies: session=s1; lang=en',
    });

    const again = `${cloudUrl}/signed-in`;
    // Kept for later requests too. The next lines each change one thing: no credentials, another
    // app, another browser, another host.
    expect((await fetchAsApp(again))?.body).toBe('cookies: session=s1; lang=en');
    expect((await fetchAsApp(again, { credentials: 'omit' }))?.body).toBe('cookies: undefined');
    expect((await fetchAsApp(again, { bundleId: 'com.korvane.admin' }))?.body).toBe('cookies: undefined');
    expect((await fetchAsApp(again, { browserId: tom }))?.body).toBe('cookies: undefined');
    expect((await fetchAsApp('https://cloud.eu.korvane.example/signed-in'))?.body).toBe('cookies: undefined');
  });

  test('a host that the app is sent on to gets none of the secrets', async () => {
    const secrets = ['Cookie', 'Authorization', wireHeaders.csrf, wireHeaders.csrfOverride];
    // Each value names its header, so whatever gets through can be recognised.
    const headers = [...secrets, 'X-Client'].map((name) => [name, `my ${name}`] as const);
    const sentOn = JSON.parse((await fetchAsApp(`${cloudUrl}/leave`, { headers }))?.body ?? '');
    expect(sentOn.host).toBe(outsideHosts.statusPage);
    // The harmless header has to arrive; an empty list could also mean that nothing is passed on
    // at all.
    expect(Object.values(sentOn).filter((value) => /^my /.test(String(value)))).toEqual(['my X-Client']);
  });

  test('cookies are read, written and cleared, and expire', async () => {
    await clearCookies();
    const url = `${cloudUrl}/signed-in`;
    // All fields are given, so that reading must return exactly what was written.
    const cookie = {
      name: 'session',
      value: 's2',
      path: '/',
      expires: '2999-01-01T00:00:00.000Z',
      secure: true,
      httpOnly: true,
    };
    await askCookies({ bundleId, jar: 'http', do: 'write', url, cookie });
    // Its date has passed, so it must not show up when the jar is read.
    await askCookies({
      bundleId,
      jar: 'http',
      do: 'write',
      url,
      cookie: { name: 'old', value: '1', expires: '2001-01-01T00:00:00.000Z' },
    });
    expect(await askCookies({ bundleId, jar: 'http', do: 'read', url })).toEqual([cookie]);
    // Writing to the HTTP client's jar leaves the web views' jar alone.
    expect(await askCookies({ bundleId, jar: 'web', do: 'read', url })).toEqual([]);
    expect((await fetchAsApp(url))?.body).toBe('cookies: session=s2');
    await clearCookies();
    expect((await fetchAsApp(url))?.body).toBe('cookies: undefined');
  });

  test('the driver-app proxy passes a request on to the host in its path', async () => {
    const proxy = 'https://prod-driverapptcpproxy.korvane.example/driverappproxy';
    // The target stands in the proxy's path with a single slash after "https:".
    expect((await fetchAsApp(`${proxy}/https:/${outsideHosts.connectivityCheck}/generate_204`))?.status).toBe(204);
    // Going through the proxy doesn't open hosts that are out of reach directly.
    expect(await fetchAsApp(`${proxy}/https:/nowhere.example/generate_204`)).toBeUndefined();
  });

  test('a host that no setting names can not be reached, which is no answer', async () => {
    // `undefined` means that the relay reported a failure, as a phone would see it, rather than
    // some status from a host.
    expect(await fetchAsApp('https://nowhere.example/')).toBeUndefined();
    expect(await fetchAsApp('http://169.254.169.254/latest')).toBeUndefined();
  });
});

describe('sockets of an app', () => {
  test('headers, messages and the closing code pass through', async () => {
    await clearCookies();
    // Signing in over HTTP fills the jar, and the socket's opening must carry those cookies too.
    await fetchAsApp(`${cloudUrl}/sign-in`);
    const heard = listen(echoSocket('wss://cloud.korvane.example/echo'), ['hello', 'bye']);
    // "bye" isn't sent back: it ends the socket, and code and reason reach the page unchanged.
    await expect.poll(() => heard).toEqual([socketOpenedMessage, 'driver session=s1; lang=en', 'hello', '4001 bye']);
  });

  test('a ping is answered by the page, and not for it', async () => {
    const heard = listen(echoSocket('wss://cloud.korvane.example/ping'));
    // Were the relay to answer by itself, the page would hear no ping. "pong came" shows that the
    // page's answer made the whole way back.
    await expect.poll(() => heard).toEqual([socketOpenedMessage, 'ping', 'pong came']);
  });

  test.each(['wss://nowhere.example/echo', 'wss://cloud.korvane.example/no-such-socket'])(
    '%s closes without having opened',
    async (url) => {
      const heard = listen(echoSocket(url));
      // The page's own connection is accepted, so no error is heard, and then ends without the
      // message that reports an opened socket.
      await expect.poll(() => heard).toEqual(['1006 ']);
    },
  );
});

test('what the program prints of a failure names no secrets', async () => {
  // Keeps the expected failure off the console and records what would have been printed.
  const print = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The address can't be parsed, so the relay fails while it holds a cookie in the headers it was
  // given.
  const heard = listen(socketRelayPath({ bundleId, url: 'no address', headers: [['cookie', 'session=s3cret']] }));
  await vi.waitFor(() => expect(heard).toEqual(['1006 ']));
  // Printed once, with the bare path: the full one would carry the app's headers along.
  expect(print.mock.calls).toEqual([[`Socket ${phoneHostPaths.socket}`, expect.any(Error)]]);
  print.mockRestore();
});

describe('web views', () => {
  // How a frame of the phone's own page asks for its content.
  const frameHeaders = () => ({ ...pageHeaders(maria), origin: '', 'sec-fetch-site': 'same-origin' });

  test('redirects stay inside the frame, and shared cookies reach the HTTP client', async () => {
    await clearCookies();
    const path = webViewPath({ bundleId, url: `${cloudUrl}/sign-in`, sharesCookies: true });
    const { status, headers } = await call('GET', path, frameHeaders());
    // The redirect must point to a web view path again, or the frame would leave the relay.
    // Decoding it shows the address behind, with the app and the sharing of cookies kept.
    const next = webViewAddress(String(headers.location));
    expect([status, next]).toEqual([302, { bundleId, sharesCookies: true, url: `${cloudUrl}/signed-in?as=maria` }]);
    // Opened in a tab, where no frame holds them back, its scripts would run as the app's.
    expect(headers['content-security-policy']).toMatch(/^sandbox (?!.*scripts)/);
    // The redirect is followed by hand, as the browser would do it, and the cookies from the first
    // answer must come along.
    expect((await call('GET', String(headers.location), frameHeaders())).body).toBe('cookies: session=s1; lang=en');
    // Because of `sharesCookies`, the HTTP client now sends them too, though it never signed in.
    expect((await fetchAsApp(`${cloudUrl}/signed-in`))?.body).toBe('cookies: session=s1; lang=en');
  });

  test('a page that can not be loaded says so to the frame’s owner', async () => {
    const path = webViewPath({ bundleId, url: 'https://nowhere.example/', sharesCookies: false });
    // The failure comes as a page with a mark in it, which the frame's owner can look for.
    expect((await call('GET', path, frameHeaders())).body).toContain(webViewFailureAttribute);
  });
});

describe('faults', () => {
  const time = `${cloudUrl}/r/servertime`;

  // Each row names the fault, the headers to send, and the status and body expected; `undefined`
  // stands for no answer at all. The refused token needs a request that carries one.
  test.each<[string, Partial<Faults>, HttpRequestHead['headers'], [number, string] | undefined]>([
    ['no network', { noNetwork: true }, [], undefined],
    ['a lost answer', { losesAnswers: true }, [], undefined],
    ['status 500', { answers500: true }, [], [500, 'switched to answering 500']],
    ['a refused token', { refusesTokens: true }, [['X-Csrf-Token', 't']], [401, 'csrf']],
  ])('%s meets one phone alone', async (_, faults, headers, expected) => {
    await withFaults(faults, async () => {
      const answer = await fetchAsApp(time, { headers });
      expect(answer && [answer.status, answer.body]).toEqual(expected);
      // Asked while the fault is on: the same app in the other browser goes on undisturbed.
      expect((await fetchAsApp(time, { headers, browserId: tom }))?.status).toBe(200);
    });
  });

  test('the cloud tells a wrong time', async () => {
    const hourMs = 3_600_000;
    await withFaults({ clockOffsetMs: -hourMs }, async () => {
      // The cloud tells milliseconds. Set an hour back, it lags behind the real clock by about
      // 3,600,000; a minute is allowed for the calls.
      const aheadMs = Date.now() - Number((await fetchAsApp(time))?.body);
      expect(Math.abs(aheadMs - hourMs)).toBeLessThan(60_000);
    });
  });

  test('losing the network ends open sockets, and the phone hears of it', async () => {
    const echo = listen(echoSocket('wss://cloud.korvane.example/echo'));
    const events = listen(eventsPath(bundleId));
    // Waits until the echo has opened and greeted and the first event has come. Otherwise the
    // fault could strike before there is anything to end.
    await expect.poll(() => [echo.length, events.length]).toEqual([2, 1]);
    await withFaults({ noNetwork: true }, async () => {
      await expect.poll(() => echo.at(-1)).toBe('1006 ');
    });
    // Connected at first, cut off by the fault, and connected again once `withFaults` has switched
    // it off.
    await expect.poll(() => events.map((event) => JSON.parse(event).isConnected)).toEqual([true, false, true]);
  });

  test('a misspelt fault is an error', async () => {
    const body = JSON.stringify({ bundleId, faults: { noNetwrok: true } });
    // Were an unknown name ignored, the caller would believe in a fault that isn't on.
    expect((await call('POST', '/local/faults', pageHeaders(maria), body)).status).toBe(400);
  });
});
