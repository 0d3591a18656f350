import { makeSimpleActionCreator } from '#core/store/actions.ts';
import { getLockedCameraKey1, getOrgId1, getSiteGatewayId1 } from '#mocks/mock_identities_constants.ts';
import { mockWorkforceVideoCamerasByAuthStatus } from '#mocks/sites/camera_scan_samples_constants.ts';
import { mockWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type {
  AuthResult,
  DiscoveryResult,
  WorkforceVideoCamerasAddForm,
} from '#workforce_video/add_cameras/add_cameras_types.ts';

const { form: mockForm } = mockWorkforceVideoCamerasAddState;
const mockResults: Readonly<Record<string, DiscoveryResult>> = {
  loading: { state: 'loading' },
  success: { state: 'success', camerasByAuthStatus: mockWorkforceVideoCamerasByAuthStatus },
  error: { state: 'error', message: 'Camera discovery failed.' },
};

export const workforceVideoCamerasAddSetForm = makeSimpleActionCreator<WorkforceVideoCamerasAddForm>(
  'WORKFORCE_VIDEO_CAMERAS_ADD_SET_FORM',
  { default: mockForm },
);

export const workforceVideoCamerasAddRequestDiscovery = makeSimpleActionCreator<WorkforceVideoCamerasAddForm>(
  'WORKFORCE_VIDEO_CAMERAS_ADD_REQUEST_DISCOVERY',
  { default: { step: 'cameras', orgId: getOrgId1(), vmsId: getSiteGatewayId1() } },
);

export const workforceVideoCamerasAddSetDiscoveryResult = makeSimpleActionCreator<DiscoveryResult>(
  'WORKFORCE_VIDEO_CAMERAS_ADD_SET_DISCOVERY_RESULT',
  mockResults,
);

export const workforceVideoCamerasAddRequestAuth = makeSimpleActionCreator<WorkforceVideoCamerasAddForm>(
  'WORKFORCE_VIDEO_CAMERAS_ADD_REQUEST_AUTH',
  { default: { ...mockForm, username: 'admin', password: 'sample' } },
);

export const workforceVideoCamerasAddSetAuthResult = makeSimpleActionCreator<AuthResult>(
  'WORKFORCE_VIDEO_CAMERAS_ADD_SET_AUTH_RESULT',
  mockResults,
);

export const workforceVideoCamerasAddRequestCreate = makeSimpleActionCreator<WorkforceVideoCamerasAddForm>(
  'WORKFORCE_VIDEO_CAMERAS_ADD_REQUEST_CREATE',
  { default: { ...mockForm, step: 'create', cameraKeyToName: { [getLockedCameraKey1()]: 'Side Door' } } },
);
