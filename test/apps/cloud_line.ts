import { EventEmitter } from 'node:events';
import type { WebSocket } from 'ws';
import { deviceIdentity } from '#device/system/identity.ts';
import type { FakeAnswer, FakeSocket, SeenRequest } from '#device/testing/fake_network.ts';
import type { FakePhone } from '#device/testing/fake_phone.ts';
import type { ReceivedRequest } from '#local/cloud/server.ts';
import { faultsOf } from '#local/faults.ts';
import { makeCookieJars } from '#local/phone_host/cookie_jars.ts';
import type { Phone } from '#local/phones.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { cloud, cloudRoutes, numberNextPhone } from './cloud_in_process.ts';
import { jarsOfPhone } from './phone_jars.ts';

/** Joins a fake phone to the local cloud in this process: its requests, its sockets and its cookie jars. */
export class CloudLine {
  /** Names the phone to the cloud: `setFaults` takes it. */
  readonly id: Phone;
  /** How long a request is on its way, on the phone's clock. */
  delayMs = 20;
  private isOnline = true;
  private readonly phone: FakePhone;
  private readonly jars = makeCookieJars();

  constructor(phone: FakePhone) {
    this.id = { browserId: `line-${numberNextPhone()}`, bundleId: deviceIdentity.current.bundleId };
    this.phone = phone;
    phone.http.answer = (request) => this.send(request);
    phone.sockets.onOpened = (socket) => this.openSocket(socket);
  }

  /** The phone's side of the jars, for `cookieJars.replace`. */
  get cookieJars(): ReturnType<typeof jarsOfPhone> {
    return jarsOfPhone(this.jars, this.id);
  }

  setOnline(isOnline: boolean): void {
    this.isOnline = isOnline;
    if (!isOnline) this.closeSockets();
    this.phone.network.report({ connectionType: isOnline ? 'wifi' : 'none', isInternetReachable: isOnline });
  }

  closeSockets(): void {
    for (const socket of this.phone.sockets.opened) socket.close();
  }

  /**
   * The way of every request to the cloud; a test that stands in for some answers passes the others on to it. An
   * answer that the test will lose sets no cookie.
   */
  async send(
    { method, url, headers, body, credentials }: SeenRequest,
    { delayMs = this.delayMs, isAnswerLost = false } = {},
  ): Promise<FakeAnswer | undefined> {
    const cookie = credentials === 'omit' ? '' : this.jars.headerFor(this.id, ['http'], url);
    await new Promise<void>((resolve) => this.phone.clock.setTimeout(resolve, delayMs));
    if (!this.isOnline) return undefined;
    // The simulated page's headers keep their capitals; a server's don't.
    const sentHeaders = [...headers].map(([name, value]) => [name.toLowerCase(), value]);
    const answer = await cloud.respond(
      this.receive(method, url, { ...(cookie && { cookie }), ...Object.fromEntries(sentHeaders) }, body),
    );
    if (!answer) return undefined;
    const answerHeaders = Object.fromEntries(
      Object.entries(answer.headers ?? {}).map(([name, value]) => [name, String(value)]),
    );
    const setCookie = answerHeaders['set-cookie'];
    if (setCookie && credentials !== 'omit' && !isAnswerLost) this.jars.keep(this.id, ['http'], url, [setCookie]);
    return { status: answer.status ?? 200, headers: answerHeaders, body: String(answer.body ?? '') };
  }

  private openSocket(socket: FakeSocket): void {
    const request = { ...this.receive('GET', socket.url, {}, ''), params: {} };
    const route = cloudRoutes.sockets.find(({ path }) => path === request.path);
    if (!this.isOnline || !route || route.isAllowed?.(request) === false) {
      socket.close();
      return;
    }
    const cloudEnd = Object.assign(new EventEmitter(), { send: socket.deliver });
    socket.onSent = (message) => cloudEnd.emit('message', message);
    socket.onClosed = () => cloudEnd.emit('close');
    // The cloud uses no more of a socket than this.
    route.open(cloudEnd as unknown as WebSocket, request);
    socket.accept();
  }

  private receive(method: string, url: string, headers: Record<string, string>, body: string): ReceivedRequest {
    const { hostname, pathname: path, searchParams: query } = new URL(url);
    const nowMs = () => worldNowMs() + faultsOf(this.id).clockOffsetMs;
    return { method, hostname, path, query, headers, phone: this.id, readBody: async () => Buffer.from(body), nowMs };
  }
}
