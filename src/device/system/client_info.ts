/** What a web page that hosts the program's code may say about itself. The phone apps have no such page. */
export interface ClientInfo {
  readonly cell?: string;
}

declare global {
  var clientInfo: ClientInfo | undefined;
}

export function getClientInfo(): ClientInfo | undefined {
  return globalThis.clientInfo;
}
