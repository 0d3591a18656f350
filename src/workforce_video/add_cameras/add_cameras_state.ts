/*
 * Declares the slice of the add-cameras flow, with its starting value and a sample at the login
 * step.
 */
import { getLockedCameraKey1, getOrgId1, getSiteGatewayId1 } from '#mocks/mock_identities_constants.ts';
import type {
  AuthResult,
  CreationResult,
  DiscoveryResult,
  WorkforceVideoCamerasAddForm,
} from '#workforce_video/add_cameras/add_cameras_types.ts';

export interface WorkforceVideoCamerasAddState {
  readonly form: WorkforceVideoCamerasAddForm;
  /**
   * Absent until the first scan. The three results are independent, so a failed login leaves the
   * scan usable.
   */
  readonly discoveryResult?: DiscoveryResult | undefined;
  readonly authResult?: AuthResult | undefined;
  readonly creationResult?: CreationResult | undefined;
}

/**
 * Also the value to which sign-out and a change of organization return, so it holds no login,
 * selection or result.
 */
export const initialWorkforceVideoCamerasAddState: WorkforceVideoCamerasAddState = { form: { step: 'gateway' } };

export const mockWorkforceVideoCamerasAddState: WorkforceVideoCamerasAddState = {
  form: { step: 'auth', orgId: getOrgId1(), vmsId: getSiteGatewayId1(), cameraKeys: [getLockedCameraKey1()] },
};
