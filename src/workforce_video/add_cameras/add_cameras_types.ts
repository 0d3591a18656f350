import type { ResultOf } from '#documents/operations.ts';

export interface SiteGateway {
  /** The add-cameras form calls this id `vmsId`. */
  readonly id: number;
  readonly name: string;
  /** Whether the gateway is online. */
  readonly showConnected?: boolean;
}

/**
 * What a scan of a gateway's network finds. A camera's `key` selects it. Its `dedupeKey` tells it apart when lists are
 * joined.
 */
export type CameraDevicesByAuthStatus = NonNullable<
  NonNullable<ResultOf<'BrixWorkforceVideoDiscoverCameras'>['device']>['discoverWorkforceCameraDevices']
>;
/** A camera for which the gateway has no login that works. */
export type UnauthedCameraDevice = CameraDevicesByAuthStatus['unauthedCameraDevices'][number];
export type AuthedCameraDevice = CameraDevicesByAuthStatus['authedCameraDevices'][number];
/** A camera that the organization has already. */
export type ExistingCameraDevice = CameraDevicesByAuthStatus['existingCameraDevices'][number];

export interface CameraForCreate extends Omit<AuthedCameraDevice, 'macAddress'> {
  readonly macAddress: null;
  readonly macAddressInt64: AuthedCameraDevice['macAddress'];
}

type RequestResult<Answer> =
  | { readonly state: 'loading' }
  | ({ readonly state: 'success' } & Answer)
  | { readonly state: 'error'; readonly message: string };

export type DiscoveryResult = RequestResult<{ readonly camerasByAuthStatus: CameraDevicesByAuthStatus }>;
export type AuthResult = DiscoveryResult;
export type CreationResult = RequestResult<{
  readonly cameras: readonly { readonly id: number; readonly ipAddress?: string }[];
}>;

export interface WorkforceVideoCamerasAddForm {
  readonly step: 'gateway' | 'cameras' | 'auth' | 'create' | 'review';
  readonly orgId?: number;
  readonly vmsId?: number;
  /** In the order in which they were selected. */
  readonly cameraKeys?: readonly string[];
  readonly username?: string;
  readonly password?: string;
  readonly cameraKeyToName?: Readonly<Record<string, string>>;
}

export interface DisplayableCamera {
  readonly key: string;
  readonly name?: string | undefined;
  readonly model?: string | undefined;
  readonly ipAddress: string;
  readonly isAuthed: boolean;
  readonly isKorvaneModel: boolean;
}

export interface CamerasByDisplayGrouping {
  readonly korvane: readonly DisplayableCamera[];
  readonly thirdParty: readonly DisplayableCamera[];
  readonly previouslyAdded: readonly DisplayableCamera[];
}
