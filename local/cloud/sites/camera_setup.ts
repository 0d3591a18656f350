/** Finding cameras on a gateway's network, logging into them, and adding them. */

import { CLOUD_WEB_HOST } from '#connection/hosts/deployment_constants.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import type { CameraLogin, StandInCamera } from '../../sites/stand_in_cameras.ts';
import { acceptsLogin, camerasOnNetworkOf, factoryLogin } from '../../sites/stand_in_cameras.ts';
import { worldNowMs } from '../../world_clock.ts';
import type { SiteCamera, SiteGatewayRecord } from '../demo/sites.ts';
import { siteCameras } from '../demo/sites.ts';
import type { ArgsOf, Asker } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';
import { findWatchedGateway, mayAddCameras } from './site_access.ts';
import { visionServerPath } from './site_footage.ts';

/**
 * Added to a camera's id it gives that camera's MAC address: id 111 (hex 6f) becomes
 * 02:4b:56:00:00:6f. The leading 02 marks an address as locally administered. Ids below 2^24 leave
 * the first three bytes alone.
 */
const MAC_ADDRESS_BASE = 0x02_4b_56_00_00_00;
/** The gateway has been holding a camera's stream since it logged in. */
const HEAD_START_MS = 30 * MILLISECONDS_IN_SECOND;

export function scanStillPath(gatewayId: number | string, cameraId: number | string): string {
  return `${visionServerPath(gatewayId)}/rest/scan/${cameraId}/still`;
}

/** What a camera tells of itself; most of it only after a login. */
export function describeCamera({ id, gatewayId, ipAddress, name, make, login }: StandInCamera) {
  // In hex this number loses its leading zero and has 11 digits, so the urn below pads it to the
  // 12 that the last group of a UUID needs.
  const macAddress = MAC_ADDRESS_BASE + id;
  const withLogin = `${login.username}:${login.password}@${ipAddress}`;
  return {
    key: `${gatewayId}/${ipAddress}`,
    dedupeKey: String(macAddress),
    name,
    ipAddress,
    xAddr: `http://${ipAddress}/onvif/device_service`,
    urn: `urn:uuid:00000000-0000-4000-8000-${macAddress.toString(16).padStart(12, '0')}`,
    korvaneDisplayModelName: make.displayModel,
    manufacturer: make.manufacturer,
    model: make.model,
    firmwareVersion: make.firmwareVersion,
    hardwareId: `${make.model}-B`,
    serialNumber: `SC${gatewayId}-${id}`,
    macAddress,
    ...login,
    streams: [
      {
        name: 'Main',
        uri: `rtsp://${withLogin}:554/main`,
        lowResChannelUri: `rtsp://${withLogin}:554/low`,
        snapshotUri: `http://${withLogin}/snapshot.jpg`,
        stillS3Url: `https://${CLOUD_WEB_HOST}${scanStillPath(gatewayId, id)}`,
      },
    ],
  };
}

/**
 * Cameras that refuse the factory login come back as unauthed, and can then be tried with another
 * one through logIntoCameras.
 */
export function discoverCameras(gateway: SiteGatewayRecord, asker: Asker) {
  return tryLogin(reachCameras(gateway, asker), factoryLogin);
}

export function logIntoCameras(
  gateway: SiteGatewayRecord,
  { unauthedCameras, ...login }: Omit<ArgsOf<'BrixWorkforceVideoAuthCameras'>, 'vmsId'>,
  asker: Asker,
) {
  // Cameras are matched by address alone; an address that isn't on the gateway's network is passed
  // over without an error.
  const isAsked = (camera: StandInCamera) => unauthedCameras.some(({ ipAddress }) => ipAddress === camera.ipAddress);
  return tryLogin(reachCameras(gateway, asker).filter(isAsked), login);
}

/**
 * All or nothing: each device is checked while the list is built, and the first put comes after
 * the last check, so one refused login adds no camera.
 */
export function createCameras(
  { orgId, vmsId, cameraDevices }: ArgsOf<'BrixWorkforceVideoCreateCameras'>,
  asker: Asker,
): SiteCamera[] {
  const gateway = findWatchedGateway(vmsId, asker);
  // A gateway that is unknown, hidden from the asker or of another organization ends in the same
  // refusal. Past this line the gateway is known to exist.
  if (gateway?.organizationId !== orgId) throw new Refusal(`There is no site gateway ${vmsId} here`, 'unauthorized');
  const onNetwork = reachCameras(gateway, asker);
  // Rounded down to the whole second before the head start is taken off: at 12:00:05.700 the
  // recording counts from 11:59:35.000.
  const recordedSinceMs = Math.floor(worldNowMs() / MILLISECONDS_IN_SECOND) * MILLISECONDS_IN_SECOND - HEAD_START_MS;
  const wanted = cameraDevices.map(({ ipAddress, name, username, password }): SiteCamera => {
    const camera = onNetwork.find((candidate) => candidate.ipAddress === ipAddress);
    if (!camera || !acceptsLogin(camera, { username, password })) {
      throw new Refusal(`The gateway can't log into a camera at ${ipAddress}`);
    }
    return { id: camera.id, gatewayId: vmsId, name: name.trim() || ipAddress, recordedSinceMs, gaps: [] };
  });
  // A camera that was added before keeps its record, and with it its first name and the start of
  // its recording.
  return wanted.map((camera) => siteCameras.find(camera.id) ?? siteCameras.put(camera));
}

/**
 * Scan, login and creation all come through here. The right is checked first, so only those who
 * may add cameras learn that the gateway is offline.
 */
function reachCameras(gateway: SiteGatewayRecord, asker: Asker): readonly StandInCamera[] {
  if (!mayAddCameras(gateway.organizationId, asker)) throw new Refusal('You may not add cameras', 'unauthorized');
  if (gateway.offlineSinceMs !== null) throw new Refusal(`${gateway.name} is offline`);
  return camerasOnNetworkOf(gateway.id);
}

/**
 * Each camera lands in exactly one of the three lists. One that has been added already counts as
 * existing, whether or not the login fits it.
 */
function tryLogin(cameras: readonly StandInCamera[], login: CameraLogin) {
  const unknown = cameras.filter(({ id }) => !siteCameras.find(id));
  return {
    unauthedCameraDevices: unknown.filter((camera) => !acceptsLogin(camera, login)).map(describeCamera),
    authedCameraDevices: unknown.filter((camera) => acceptsLogin(camera, login)).map(describeCamera),
    existingCameraDevices: cameras
      .filter((camera) => !unknown.includes(camera))
      .map((camera) => ({ ...describeCamera(camera), cameraDevice: siteCameras.get(camera.id) })),
  };
}
