/*
 * Keeps the slice of the add-cameras flow: the form with its step, and the results of scan, login
 * and creation. A request action stores its form and starts a command, which reads that form back
 * from the state and reports through further actions. Scan and login answers come as set-result
 * actions. The outcome of the creation is taken from the mutation's own actions, and only while
 * the creation result is "loading".
 */
import { guardMutationFailure, guardMutationSuccess } from '#connection/mutations/mutation_actions.ts';
import type { Action } from '#core/store/actions.ts';
import type { ReducerResult } from '#core/store/commands.ts';
import { withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { mutations } from '#documents/operations.ts';
import { globalChangeSelectedOrgId, globalResetSelectedOrgId } from '#organizations/organizations_actions.ts';
import {
  workforceVideoCamerasAddRequestAuth,
  workforceVideoCamerasAddRequestCreate,
  workforceVideoCamerasAddRequestDiscovery,
  workforceVideoCamerasAddSetAuthResult,
  workforceVideoCamerasAddSetDiscoveryResult,
  workforceVideoCamerasAddSetForm,
} from '#workforce_video/add_cameras/add_cameras_actions.ts';
import {
  makeCreateCamerasCommand,
  workforceVideoAuthCamerasCommand,
  workforceVideoDiscoverCamerasCommand,
} from '#workforce_video/add_cameras/add_cameras_commands.ts';
import type { WorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import { initialWorkforceVideoCamerasAddState } from '#workforce_video/add_cameras/add_cameras_state.ts';
import type { AuthResult, WorkforceVideoCamerasAddForm } from '#workforce_video/add_cameras/add_cameras_types.ts';
import { mergeAuthedWorkforceCameraDevices } from '#workforce_video/add_cameras/camera_lists.ts';

type State = WorkforceVideoCamerasAddState;

export function workforceVideoCamerasAddReducer(state: State, action: Action): ReducerResult<State> {
  // Comes first, so that nothing of the old user or organization survives, the typed login
  // included. It also removes the "loading" records, so answers still under way find no match and
  // are dropped.
  if (globalResetStateOnSignout.guard(action) || leavesOrganization(state, action)) {
    return initialWorkforceVideoCamerasAddState;
  }
  if (workforceVideoCamerasAddSetForm.guard(action)) return withForm(state, action.payload);
  // The previous scan result stays until the command puts its "loading" record or an error in
  // place.
  if (workforceVideoCamerasAddRequestDiscovery.guard(action)) {
    return withSilentSideEffect({ ...state, form: action.payload }, workforceVideoDiscoverCamerasCommand);
  }
  if (workforceVideoCamerasAddSetDiscoveryResult.guard(action)) return { ...state, discoveryResult: action.payload };
  if (workforceVideoCamerasAddRequestAuth.guard(action)) {
    return withSilentSideEffect({ ...state, form: action.payload }, workforceVideoAuthCamerasCommand);
  }
  if (workforceVideoCamerasAddSetAuthResult.guard(action)) return withAuthResult(state, action.payload);
  if (workforceVideoCamerasAddRequestCreate.guard(action)) {
    // "loading" is set here and not by the command, which reads this very object to recognize its
    // request. An outcome would also be ignored without it.
    const creating: State = { ...state, form: action.payload, creationResult: { state: 'loading' } };
    return withSilentSideEffect(creating, makeCreateCamerasCommand(action.payload));
  }
  // An outcome that nobody waits for belongs to a former user or organization.
  return state.creationResult?.state === 'loading' ? withCreationOutcome(state, action) : state;
}

/** The form's gateway belongs to the organization in which it was picked. */
function leavesOrganization({ form }: State, action: Action): boolean {
  if (globalResetSelectedOrgId.guard(action)) return true;
  // Choosing the same organization again keeps the form: with `orgId` 5, a change to 5 stays and a
  // change to 7 resets.
  return globalChangeSelectedOrgId.guard(action) && action.payload?.org !== form.orgId;
}

function withForm(state: State, form: WorkforceVideoCamerasAddForm): State {
  // True only for the change that crosses out of the step. Typing in the login form keeps the step
  // at "auth", so its result stays.
  const leaves = (step: WorkforceVideoCamerasAddForm['step']) => state.form.step === step && form.step !== step;
  // Clearing the auth result on leaving the login also cancels a login under way, whose record
  // then no longer matches. Leaving the gateway step begins a new round, so an earlier creation
  // result goes. The scan result is kept in both cases. Spreading `false` adds nothing.
  return {
    ...state,
    form,
    ...(leaves('auth') && { authResult: undefined }),
    ...(leaves('gateway') && { creationResult: undefined }),
  };
}

function withAuthResult(state: State, authResult: AuthResult): State {
  const { form, discoveryResult } = state;
  // A failed or loading login, or one without a scan to merge into, is only recorded: step and
  // lists stay as they are.
  if (authResult.state !== 'success' || discoveryResult?.state !== 'success') return { ...state, authResult };
  const camerasByAuthStatus = mergeAuthedWorkforceCameraDevices(
    discoveryResult.camerasByAuthStatus,
    authResult.camerasByAuthStatus,
  );
  // The step is set directly, not through `withForm`, so the auth result is not cleared. The
  // selected keys remain, and cameras just opened are still selected.
  return {
    ...state,
    authResult,
    form: { ...form, step: 'cameras' },
    discoveryResult: { state: 'success', camerasByAuthStatus },
  };
}

function withCreationOutcome(state: State, action: Action): State {
  if (guardMutationSuccess(mutations.BrixWorkforceVideoCreateCameras, action)) {
    // A missing address is left out, as `ipAddress` is optional in the result and cannot be null.
    const cameras = action.payload.result.createCameraDevicesAndStreams.map(({ id, ipAddress }) =>
      ipAddress ? { id, ipAddress } : { id },
    );
    return { ...state, form: { ...state.form, step: 'review' }, creationResult: { state: 'success', cameras } };
  }
  if (guardMutationFailure(mutations.BrixWorkforceVideoCreateCameras, action)) {
    // The failures dispatched by the create command, for a missing gateway or a timeout, arrive
    // here as well as those of the mutation.
    return { ...state, creationResult: { state: 'error', message: action.payload.result } };
  }
  return state;
}
