/** A socket to phone_host, which also serves this page. */
export function openHostSocket(path: string): WebSocket {
  return new WebSocket(new URL(path, window.location.href.replace(/^http/, 'ws')));
}
