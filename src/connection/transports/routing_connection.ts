/*
 * Puts a socket connection and an HTTP connection behind one set of calls. `useHttp` picks the
 * side for each call; the base class is itself the socket side, reached through `super`. The
 * sticky subclass fills in `useHttp` from its own setting and hands the call on to the routing
 * below it. Both sides are closed together.
 */
import type { ConnectionOptions } from '#connection/transports/http_connection.ts';
import { HttpConnection } from '#connection/transports/http_connection.ts';
import type {
  MutateRequest,
  OneShotRequest,
  RoutingOptions,
  SubscribeRequest,
  SubscriptionHandle,
} from '#connection/transports/operation_types.ts';
import type { GetSocketUrl } from '#connection/transports/socket_connection.ts';
import { Connection } from '#connection/transports/socket_connection.ts';
import { wireHeaders } from '#connection/wire_types.ts';

/** A socket connection with an HTTP side: each call goes to the one that its options name. */
export class RoutingConnection extends Connection {
  private readonly http: HttpConnection;

  constructor(getUrl: GetSocketUrl, options: ConnectionOptions = {}) {
    const { xKorvaneClient } = options;
    // The base constructor already starts to connect, so the handshake's header has to be handed
    // over here. An absent or empty client name adds no header.
    super(getUrl, xKorvaneClient ? { headers: { [wireHeaders.client]: xKorvaneClient } } : {});
    // `super.subscribe` gives the HTTP side the socket itself. Through `this.subscribe`, a sticky
    // connection set to HTTP would route the request back to the HTTP side.
    this.http = new HttpConnection((request) => super.subscribe(request), options);
  }

  get cache(): HttpConnection['cache'] {
    return this.http.cache;
  }

  override subscribe(request: SubscribeRequest, routing: RoutingOptions = {}): SubscriptionHandle {
    const { useHttp, useTrace, traceables } = routing;
    return useHttp ? this.http.subscribe({ ...request, useTrace, traceables }) : super.subscribe(request);
  }

  override mutate(request: MutateRequest, routing: RoutingOptions = {}): Promise<unknown> {
    const { useHttp, useTrace, traceables } = routing;
    return useHttp ? this.http.mutate({ ...request, useTrace, traceables }) : super.mutate(request);
  }

  override oneShot(request: OneShotRequest, { useHttp }: RoutingOptions = {}): Promise<unknown> {
    return useHttp ? this.http.oneShot(request) : super.oneShot(request);
  }

  override close(): void {
    super.close();
    this.http.close();
  }
}

/** Takes the same way for all calls, unless a call's last argument says otherwise. */
export class StickyRoutingConnection extends RoutingConnection {
  readonly overrideUseHttp: boolean;

  constructor(getUrl: GetSocketUrl, options: ConnectionOptions = {}, useHttp = false) {
    super(getUrl, options);
    this.overrideUseHttp = useHttp;
  }

  override subscribe(request: SubscribeRequest, routing?: RoutingOptions, useHttp = this.overrideUseHttp) {
    // `useHttp` comes after the spread, so it wins over `routing.useHttp`. With `overrideUseHttp`
    // true, `{ useHttp: false }` in `routing` still goes over HTTP; `false` as the third argument
    // takes the socket.
    return super.subscribe(request, { ...routing, useHttp });
  }

  override mutate(request: MutateRequest, routing?: RoutingOptions, useHttp = this.overrideUseHttp) {
    return super.mutate(request, { ...routing, useHttp });
  }

  override oneShot(request: OneShotRequest, routing?: RoutingOptions, useHttp = this.overrideUseHttp) {
    return super.oneShot(request, { ...routing, useHttp });
  }
}
