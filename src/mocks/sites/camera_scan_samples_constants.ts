/** Samples of what a site gateway finds on its network. */

import { getOrgId1 } from '#mocks/mock_identities_constants.ts';
import { mockSiteStillUrl } from '#mocks/sites/site_samples_constants.ts';

export const mockWorkforceVideoDiscoveredCameras = [
  { name: 'Dome', model: 'LP40', ipAddress: '10.0.0.31' },
  { name: 'Network camera', model: '', ipAddress: '10.0.0.21' },
];

export const mockWorkforceVideoDisplyableCameras = [
  {
    key: 'camera-10.0.0.32',
    name: 'Dome',
    model: 'LP40',
    ipAddress: '10.0.0.32',
    isAuthed: true,
    isKorvaneModel: true,
  },
  {
    key: 'camera-10.0.0.31',
    name: 'Yard',
    model: 'OC-220',
    ipAddress: '10.0.0.31',
    isAuthed: true,
    isKorvaneModel: false,
  },
] as const;

/**
 * A null `korvaneDisplayModelName` stands for a camera of another maker; `describeAfterLogin`
 * derives maker and model from the same argument.
 */
function describeAt(ipAddress: string, name: string, korvaneDisplayModelName: string | null) {
  return { name, korvaneDisplayModelName, ipAddress, xAddr: `http://${ipAddress}/onvif/device_service` };
}

/**
 * Both keys come from the address alone, so a camera would have the same `key` before and after
 * login.
 */
const keysOf = (ipAddress: string) => ({ key: `camera-${ipAddress}`, dedupeKey: ipAddress });

/**
 * Adds what is known once a login has succeeded. The MAC address is a fixed number plus the last
 * part of the IP address, so the cameras below get different ones.
 */
function describeAfterLogin(ipAddress: string, name: string, displayModel: string | null) {
  return {
    ...describeAt(ipAddress, name, displayModel),
    username: 'admin',
    password: 'sample',
    firmwareVersion: '1.0.4',
    macAddress: 2_522_573_111_296 + Number(ipAddress.split('.').at(-1)),
    hardwareId: null,
    manufacturer: displayModel ? 'Korvane' : 'Oculon',
    model: displayModel ?? 'OC-220',
    serialNumber: `SN-${ipAddress}`,
  };
}

/**
 * Has no username, password, firmware version or serial number, and instead of `streams` a null
 * `streamUri`.
 */
function makeLocked(ipAddress: string) {
  return { ...keysOf(ipAddress), ...describeAt(ipAddress, 'Network camera', null), streamUri: null, urn: null };
}

function makeOpen(ipAddress: string, name: string, displayModel: string | null) {
  const stream = {
    name: 'Main',
    uri: `rtsp://admin:sample@${ipAddress}:554/main`,
    lowResChannelUri: `rtsp://admin:sample@${ipAddress}:554/low`,
    snapshotUri: `http://${ipAddress}/snapshot.jpg`,
    stillS3Url: mockSiteStillUrl,
  };
  return { ...keysOf(ipAddress), ...describeAfterLogin(ipAddress, name, displayModel), urn: null, streams: [stream] };
}

/**
 * The id doubles as the last part of the address: 83 gives one that ends in .83. The details lie
 * one level down in `cameraDevice`, while the keys stay on top.
 */
function makeExisting(id: number, name: string, displayModel: string | null) {
  const ipAddress = `10.0.0.${id}`;
  const cameraDevice = { id, orgId: getOrgId1(), ...describeAfterLogin(ipAddress, name, displayModel) };
  return { ...keysOf(ipAddress), cameraDevice, streams: [] };
}

/**
 * No address occurs in two of the three lists. Camera 81 is also the first one of the site
 * samples, with the same name and model.
 */
export const mockWorkforceVideoCamerasByAuthStatus = {
  unauthedCameraDevices: [makeLocked('10.0.0.21'), makeLocked('10.0.0.22')],
  authedCameraDevices: [makeOpen('10.0.0.31', 'Yard', null), makeOpen('10.0.0.32', 'Dome', 'LP40')],
  existingCameraDevices: [makeExisting(83, 'Side Door', null), makeExisting(81, 'Front Lobby', 'LP40')],
};
