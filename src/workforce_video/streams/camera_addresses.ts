const RTSP_SCHEME = 'rtsp://';
const IPV4_PARTS = 4;
const LARGEST_IPV4_PART = 255;

/** Where a camera's ONVIF device service answers. */
export function getXAddrFromIpAddress(ipAddress: string): string {
  return `http://${ipAddress}/onvif/device_service`;
}

export function getIPAddressFromXAddr(xAddr: string): string {
  return URL.canParse(xAddr) ? new URL(xAddr).hostname : '';
}

/** Without its port, and without whatever a camera has put around it. */
export function cleanIpAddress(text: string): string {
  const [host = ''] = text.split(':');
  return host.replace(/[^\d.]/g, '');
}

export function isValidIpv4Input(text: string): boolean {
  const parts = text.split('.');
  const isPart = (part: string) => !Number.isNaN(Number(part)) && Number.parseInt(part, 10) <= LARGEST_IPV4_PART;
  return text === text.trim() && parts.length === IPV4_PARTS && parts.every(isPart);
}

export function getIpAddressFromRtsp(url: string): string | undefined {
  if (!url.startsWith(RTSP_SCHEME)) return undefined;
  const [host = ''] = url.slice(RTSP_SCHEME.length).split('/');
  const ipAddress = cleanIpAddress(host);
  return isValidIpv4Input(ipAddress) ? ipAddress : undefined;
}

/** What follows the host in a stream's address; empty for the address of another host. */
export function getRtspStreamUrlSuffix(url: string, host: string): string {
  const origin = RTSP_SCHEME + host;
  return url.includes(origin) ? url.replaceAll(origin, '') : '';
}
