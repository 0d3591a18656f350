/** The cameras that hang on the sites' networks, whether or not their organization has added them. */

export const demoSiteGateways = { depot: 8001, garyYard: 8002, plant: 8003 } as const;

export interface CameraLogin {
  readonly username: string;
  readonly password: string;
}

export interface StandInCamera {
  /** Its stream has the same id, once it is added. */
  readonly id: number;
  readonly gatewayId: number;
  readonly ipAddress: string;
  /** What it calls itself, and writes into its picture. */
  readonly name: string;
  readonly make: CameraMake;
  readonly login: CameraLogin;
  readonly scene: 'dock' | 'yard' | 'aisle' | 'hall';
  /** Of its walls, in degrees. */
  readonly hue: number;
}

export interface CameraMake {
  readonly manufacturer: string;
  readonly model: string;
  /** Only our own cameras have one. */
  readonly displayModel: string | null;
  readonly firmwareVersion: string;
}

const dome: CameraMake = { manufacturer: 'Korvane', model: 'LP40', displayModel: 'LP40', firmwareVersion: '2.14.0' };
const bullet: CameraMake = { ...dome, model: 'LP45', displayModel: 'LP45' };
const foreign: CameraMake = { manufacturer: 'Oculon', model: 'OC-220', displayModel: null, firmwareVersion: '5.3.1' };

/** A gateway tries it by itself. */
export const factoryLogin: CameraLogin = { username: 'root', password: 'factory-set' };
/** Somebody has to type it. */
export const lockedCameraLogin: CameraLogin = { username: 'admin', password: 'lens-cap' };

/** Also the ids of their streams. */
export const demoCameras = {
  loadingDock: 101,
  frontGate: 102,
  lobby: 103,
  aisleA: 104,
  aisleB: 105,
  trailerLot: 106,
  workshop: 107,
  fuelIsland: 108,
  /** Has gaps in its footage. */
  backDoor: 109,
  /** Behind the gateway that is offline. */
  garyGate: 121,
  bottlingLine: 131,
  shippingBay: 132,
  staffEntrance: 133,
  /** Has gaps in its footage. */
  coldStore: 134,
} as const;

const { depot, garyYard, plant } = demoSiteGateways;

type Row = readonly [id: number, gatewayId: number, name: string, StandInCamera['scene'], CameraMake, CameraLogin?];

const rows: readonly Row[] = [
  [demoCameras.loadingDock, depot, 'Loading Dock', 'dock', bullet],
  [demoCameras.frontGate, depot, 'Front Gate', 'yard', bullet],
  [demoCameras.lobby, depot, 'Lobby', 'hall', dome],
  [demoCameras.aisleA, depot, 'Aisle A', 'aisle', dome],
  [demoCameras.aisleB, depot, 'Aisle B', 'aisle', dome],
  [demoCameras.trailerLot, depot, 'Trailer Lot', 'yard', foreign, lockedCameraLogin],
  [demoCameras.workshop, depot, 'Workshop', 'hall', dome],
  [demoCameras.fuelIsland, depot, 'Fuel Island', 'yard', bullet],
  [demoCameras.backDoor, depot, 'Back Door', 'dock', foreign],
  [111, depot, 'Dome 111', 'hall', dome],
  [112, depot, 'Bullet 112', 'yard', bullet, lockedCameraLogin],
  [113, depot, 'Oculon 113', 'aisle', foreign],
  [114, depot, 'Oculon 114', 'dock', foreign, lockedCameraLogin],
  [demoCameras.garyGate, garyYard, 'Gary Gate', 'yard', bullet],
  [demoCameras.bottlingLine, plant, 'Bottling Line', 'hall', dome],
  [demoCameras.shippingBay, plant, 'Shipping Bay', 'dock', bullet],
  [demoCameras.staffEntrance, plant, 'Staff Entrance', 'yard', foreign],
  [demoCameras.coldStore, plant, 'Cold Store', 'aisle', dome],
  [141, plant, 'Dome 141', 'aisle', dome],
  [142, plant, 'Bullet 142', 'dock', bullet, lockedCameraLogin],
  [143, plant, 'Oculon 143', 'hall', foreign],
  [144, plant, 'Oculon 144', 'yard', foreign, lockedCameraLogin],
];

const standInCameras: readonly StandInCamera[] = rows.map(
  ([id, gatewayId, name, scene, make, login = factoryLogin]) => ({
    id,
    gatewayId,
    ipAddress: `10.0.${gatewayId % 100}.${id}`,
    name,
    make,
    login,
    scene,
    hue: (id * 137) % 360,
  }),
);

export function camerasOnNetworkOf(gatewayId: number): readonly StandInCamera[] {
  return standInCameras.filter((camera) => camera.gatewayId === gatewayId);
}

export function getStandInCamera(id: number): StandInCamera {
  const found = standInCameras.find((camera) => camera.id === id);
  if (!found) throw new Error(`No camera ${id} hangs at any site`);
  return found;
}

export function acceptsLogin({ login }: StandInCamera, { username, password }: CameraLogin): boolean {
  return login.username === username && login.password === password;
}
