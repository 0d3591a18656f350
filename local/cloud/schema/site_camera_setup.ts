import type { CameraLogin } from '../../sites/stand_in_cameras.ts';
import { getStandInCamera } from '../../sites/stand_in_cameras.ts';
import type { SiteCamera, SiteGatewayRecord } from '../demo/sites.ts';
import { siteGateways } from '../demo/sites.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { createCameras, describeCamera, discoverCameras, logIntoCameras } from '../sites/camera_setup.ts';
import { mayAddCameras } from '../sites/site_access.ts';

type Description = ReturnType<typeof describeCamera>;

/**
 * Builds the resolver of one field. The camera is described anew for each field asked for, so
 * nothing is kept between them.
 */
const toldByCamera = (field: keyof Description) => (camera: SiteCamera) =>
  describeCamera(getStandInCamera(camera.id))[field];

/**
 * Wraps toldByCamera, and reads the description only after the check has passed. An asker who may
 * not add cameras gets null for this field and still receives the rest of the camera.
 */
const partOfLogin = (field: keyof CameraLogin) => (camera: SiteCamera, _: unknown, asker: Asker) =>
  mayAddCameras(siteGateways.get(camera.gatewayId).organizationId, asker) ? toldByCamera(field)(camera) : null;

export const resolvers = {
  Device: {
    discoverWorkforceCameraDevices: (gateway: SiteGatewayRecord, _: unknown, asker: Asker) =>
      discoverCameras(gateway, asker),
    authWorkforceCameraDevices: logIntoCameras,
  },
  CameraDevice: {
    ipAddress: toldByCamera('ipAddress'),
    model: toldByCamera('model'),
    korvaneDisplayModelName: toldByCamera('korvaneDisplayModelName'),
    macAddress: toldByCamera('macAddress'),
    firmwareVersion: toldByCamera('firmwareVersion'),
    hardwareId: toldByCamera('hardwareId'),
    manufacturer: toldByCamera('manufacturer'),
    serialNumber: toldByCamera('serialNumber'),
    xAddr: toldByCamera('xAddr'),
    username: partOfLogin('username'),
    password: partOfLogin('password'),
  },
  Mutation: {
    createCameraDevicesAndStreams: (_: unknown, args: ArgsOf<'BrixWorkforceVideoCreateCameras'>, asker: Asker) =>
      createCameras(args, asker),
  },
} satisfies Resolvers;
