/*
 * Checks which addresses lead to a gateway, and what the pages server changes between a framed
 * page and its gateway. One HTTP server plays the gateway: it stores the headers it receives in
 * `seen` and replies with those that a test has put in `answered`. Requests go through `open`,
 * which calls the pages server under the gateway's own host name. The two variables are shared, so
 * a test that doesn't set `answered` gets what an earlier one left.
 */
import type { IncomingHttpHeaders, OutgoingHttpHeaders } from 'node:http';
import { createServer, request } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { afterAll, beforeAll, expect, onTestFinished, test, vi } from 'vitest';
import { WebSocket, WebSocketServer } from 'ws';
import { gatewayStandIns } from '../industrial_gateway/stand_ins.ts';
import { findGateway } from './gateway_addresses.ts';
import type { GatewayPages } from './gateway_pages.ts';
import { startGatewayPages } from './gateway_pages.ts';

const gatewayName = `${gatewayStandIns[0]?.address}:${gatewayStandIns[0]?.port}`;
/** Stands where the program itself would lead to its gateways. */
const gateway = createServer((incoming, outgoing) => {
  seen = incoming.headers;
  // Breaks the connection before any answer is written.
  if (incoming.url === '/gone') return void incoming.socket.destroy();
  if (incoming.url === '/slow') return void setTimeout(() => outgoing.end('<h1>Pump</h1>'), 20_000);
  outgoing.writeHead(incoming.url === '/login' ? 302 : 200, answered).end('<h1>Pump</h1>');
});
let seen: IncomingHttpHeaders;
let answered: OutgoingHttpHeaders;
let pages: GatewayPages;
/**
 * A function, because the port is known only once the server listens.
 */
const portOf = () => (gateway.address() as AddressInfo).port;

beforeAll(async () => {
  // The echo includes the Host header of the handshake, so a test can see under which name the
  // gateway was called.
  new WebSocketServer({ server: gateway }).on('connection', (socket, { headers }) => {
    socket.on('message', (data) => socket.send(`${headers.host} heard ${data}`));
  });
  // Port 0 lets the system pick a free one. Listening must be finished before the pages server
  // starts, or portOf would have no address to read.
  await new Promise<void>((resolve) => void gateway.listen(0, '127.0.0.1', resolve));
  pages = await startGatewayPages(portOf, 0);
});

afterAll(() => {
  pages.close();
  gateway.close();
  // Closing alone only stops new connections; those still open, such as sockets, are ended here.
  gateway.closeAllConnections();
});

/** A browser finds every name under "localhost" on its own machine; Node doesn't. */
function open(path: string, headers: OutgoingHttpHeaders = {}) {
  const { host, port } = new URL(pages.addressOf(`http://${gatewayName}`) ?? '');
  return new Promise<{ status: number | undefined; headers: IncomingHttpHeaders; body: string }>((resolve, reject) => {
    request({ host: '127.0.0.1', port, path, headers: { 'sec-fetch-dest': 'iframe', host, ...headers } })
      .on('response', async (answer) =>
        resolve({ status: answer.statusCode, headers: answer.headers, body: await text(answer) }),
      )
      .on('error', reject)
      .end();
  });
}

// Undefined means refused. The second block of private addresses ends at 172.31, so 172.32 is
// outside, and an address without a port gets 80.
test.each([
  ['http://192.168.1.7:8080/', '192.168.1.7:8080'],
  ['http://10.1.2.3/', '10.1.2.3:80'],
  ['http://172.31.0.1/', '172.31.0.1:80'],
  ['http://169.254.3.4/', '169.254.3.4:80'],
  ['http://172.32.0.1/', undefined],
  ['http://8.8.8.8/', undefined],
  ['http://127.0.0.1:631/', undefined],
  // Other spellings of 127.0.0.1.
  ['http://2130706433:631/', undefined],
  ['http://0x7f.1:631/', undefined],
  ['http://10.example.org/', undefined],
  ['https://192.168.1.7/', undefined],
  ['http://999.1.1.1/', undefined],
])('%s leads to %s', (url, name) => {
  expect(findGateway(url, 3000)?.name).toBe(name);
});

test('a page gets the lines that report its history, and may be framed by the apps alone', async () => {
  // The last two headers are there to be overruled: the page must come back uncached and without
  // the ban on framing.
  answered = { 'content-type': 'text/html', 'x-frame-options': 'DENY', 'cache-control': 'max-age=600' };
  const page = await open('/');
  expect(page.body).toMatch(/^<h1>Pump<\/h1>\s*<script>.*canGoBack/s);
  expect(page.headers).toMatchObject({
    'cache-control': 'no-store',
    'content-security-policy': expect.stringMatching(/^frame-ancestors 'self' http:\/\/localhost:\d+ /),
  });
  expect(page.headers).not.toHaveProperty('x-frame-options');
  // Fetched by a script of the page.
  expect((await open('/', { 'sec-fetch-dest': 'empty' })).body).toBe('<h1>Pump</h1>');
});

test('a gateway sees its own name, its cookies stay with the frame, and its redirects stay inside', async () => {
  answered = { location: `http://${gatewayName}/home`, 'set-cookie': 'session=1; Domain=x.example; SameSite=Strict' };
  // The origin under which the browser sees the gateway. Sent as origin and referer, it must reach
  // the gateway as the gateway's own name.
  const own = new URL(pages.addressOf(`http://${gatewayName}`) ?? '').origin;
  const page = await open('/login', { origin: own, referer: `${own}/x` });
  expect(seen).toMatchObject({
    host: gatewayName,
    origin: `http://${gatewayName}`,
    referer: `http://${gatewayName}/x`,
  });
  expect(page.headers.location).toBe(`${own}/home`);
  expect(page.headers['set-cookie']).toEqual(['session=1; SameSite=None; Secure; Partitioned']);
  // Only the page's own origin is translated; a foreign one is passed on as it is.
  await open('/', { origin: 'https://elsewhere.example' });
  expect(seen.origin).toBe('https://elsewhere.example');
});

test('a page that breaks off says so, and other names lead nowhere', async () => {
  expect((await open('/gone')).body).toContain('hasFailed');
  // The second is no address at all, which any web site can ask for.
  for (const host of ['8-8-8-8-80.gw.localhost', '999-1-1-1-80.gw.localhost']) {
    expect(await open('/', { host })).toMatchObject({ status: 403 });
  }
});

test('the page of a slow gateway gets as much time as its search', async () => {
  // Only these two functions are faked, so that real network traffic goes on while the clock
  // stands still.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  onTestFinished(() => void vi.useRealTimers());
  const opening = open('/slow');
  // One of the two timers is the gateway's delayed reply. Moving the clock before it is set would
  // leave the reply waiting.
  await vi.waitFor(() => expect(vi.getTimerCount()).toBe(2));
  // Just past the reply at 20,000 ms, so a server that gave up sooner would fail the test.
  vi.advanceTimersByTime(21_000);
  expect((await opening).body).toBe('<h1>Pump</h1>');
});

test('sockets of a page reach its gateway', async () => {
  const { host, port } = new URL(pages.addressOf(`http://${gatewayName}`) ?? '');
  // As in open, the address is fixed and the Host header names the gateway.
  const socket = new WebSocket(`ws://127.0.0.1:${port}/live`, { headers: { host } });
  socket.on('open', () => socket.send('hello'));
  const heard = await new Promise((resolve, reject) => {
    socket.on('message', (data) => resolve(String(data))).on('error', reject);
  });
  expect(heard).toBe(`${gatewayName} heard hello`);
  socket.close();
});
