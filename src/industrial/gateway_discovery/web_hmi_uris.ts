/** The addresses of gateways' web pages (their HMI). */
import type { AnnouncedService } from '#device/network/service_discovery.ts';

export function makeWebHmiUri(host: string, port: number, skipGatewayList: boolean): string {
  return `http://${host}:${port}/#/korvane_landing${skipGatewayList ? '?skipGatewayList=true' : ''}`;
}

const dottedAddress = /^\d{1,3}(\.\d{1,3}){3}$/;

/** Whatever is on the network can announce anything: only a plain address and port become part of the URI. */
export function getGatewayWebHmiUri({ addresses, port }: AnnouncedService): string | undefined {
  const host = addresses.find((address) => dottedAddress.test(address));
  const isPort = Number.isInteger(port) && port >= 1 && port <= 65_535;
  return host && isPort ? makeWebHmiUri(host, port, false) : undefined;
}

/** What the address field keeps of a text. */
export function keepAddressCharacters(text: string): string {
  return text.replace(/[^0-9.]/g, '');
}
