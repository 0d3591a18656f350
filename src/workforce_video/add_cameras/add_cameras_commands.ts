/**
 * The requests of the add-cameras flow. Each is known by the "loading" record that it has put into the slice. Once
 * another record stands there, or none, the user has left the request, and its answer is dropped.
 */

import { futureMutationResult, MutationResultStatus } from '#connection/mutations/mutate_commands.ts';
import { globalMutate, globalMutationFailure } from '#connection/mutations/mutation_actions.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { deviceRandom } from '#device/system/random.ts';
import { withTimeLimit } from '#device/time/time_limit.ts';
import { mutations, queries } from '#documents/operations.ts';
import {
  workforceVideoCamerasAddSetAuthResult,
  workforceVideoCamerasAddSetDiscoveryResult,
} from '#workforce_video/add_cameras/add_cameras_actions.ts';
import {
  selectWorkforceVideoCamerasAdd,
  selectWorkforceVideoCamerasAddAuthResult,
  selectWorkforceVideoCamerasAddCamerasForAuth,
  selectWorkforceVideoCamerasAddCamerasForCreate,
  selectWorkforceVideoCamerasAddCreationResult,
  selectWorkforceVideoCamerasAddForm,
} from '#workforce_video/add_cameras/add_cameras_selectors.ts';
import type {
  AuthResult,
  CameraDevicesByAuthStatus,
  DiscoveryResult,
  WorkforceVideoCamerasAddForm,
} from '#workforce_video/add_cameras/add_cameras_types.ts';

/**
 * The same minute is handed to the request itself and to the wait around it, so neither is meant
 * to outlast the other.
 */
const TIME_LIMIT_MS = MILLISECONDS_IN_MINUTE;
const TIME_IS_UP = 'The site gateway did not answer in time.';
/**
 * Stands in for the text of a caught error, and for a login that has no gateway to go to.
 */
const REQUEST_FAILED = 'Sorry, something went wrong. Please try again.';

/**
 * Serves both scan and login, because `AuthResult` is the same type as `DiscoveryResult`.
 */
const failure = (message: string): DiscoveryResult => ({ state: 'error', message });

/**
 * Scans the network of the gateway named in the form. The reducer stores the form of the request
 * and hands over this command with it, so the gateway is read from the state and not passed in.
 */
export const workforceVideoDiscoverCamerasCommand = makeCommand(
  'workforceVideoDiscoverCamerasCommand',
  async (getState, dispatch) => {
    const report = (result: DiscoveryResult) => dispatch(workforceVideoCamerasAddSetDiscoveryResult(result));
    const { vmsId } = selectWorkforceVideoCamerasAddForm(getState());
    // Reported without a "loading" record before it, since no request starts. The error replaces
    // whatever scan result stood there.
    if (vmsId === undefined) return report(failure('A gateway must be selected for camera discovery.'));

    // Held in a constant because the check after the wait compares identity, not content. A second
    // scan puts in another object that also says "loading", and the first answer must not pass for
    // its own.
    const loading: DiscoveryResult = { state: 'loading' };
    report(loading);
    const result = await resultInTime(
      queryOnce(getState, dispatch, queries.BrixWorkforceVideoDiscoverCameras, { vmsId }, TIME_LIMIT_MS),
      ({ device }) => device?.discoverWorkforceCameraDevices,
      'Camera discovery failed.',
    );
    // The state is read again, as the earlier values are stale after the wait. Going back to the
    // gateway step leaves the discovery result in place, so the "loading" record alone would not
    // show that the user has left: the step is checked too.
    const { form, discoveryResult } = selectWorkforceVideoCamerasAdd(getState());
    if (discoveryResult === loading && form.step !== 'gateway') report(result);
  },
);

/**
 * Tries one login on the selected cameras that are still locked. A success goes to the reducer,
 * which merges the cameras into the scan and returns the user to the selection.
 */
export const workforceVideoAuthCamerasCommand = makeCommand(
  'workforceVideoAuthCamerasCommand',
  async (getState, dispatch) => {
    const report = (result: AuthResult) => dispatch(workforceVideoCamerasAddSetAuthResult(result));
    const { step, vmsId, username, password } = selectWorkforceVideoCamerasAddForm(getState());
    if (step !== 'auth' || username === undefined || password === undefined) {
      return report(failure('A username and password must be provided to authenticate cameras.'));
    }
    if (vmsId === undefined) return report(failure(REQUEST_FAILED));

    // Cameras that are selected but open already are not in this list, so the login is sent for
    // the locked ones alone.
    const unauthedCameras = selectWorkforceVideoCamerasAddCamerasForAuth(getState());
    const variables = { vmsId, unauthedCameras, password, username };
    const loading: AuthResult = { state: 'loading' };
    report(loading);
    const result = await resultInTime(
      queryOnce(getState, dispatch, queries.BrixWorkforceVideoAuthCameras, variables, TIME_LIMIT_MS),
      ({ device }) => {
        const cameras = device?.authWorkforceCameraDevices;
        // A length of 0 is falsy, so an answer that opens no camera becomes `undefined` and ends
        // in the message below. With one or more opened, the whole answer is passed on, because
        // the merge also needs its existing cameras.
        return cameras?.authedCameraDevices.length ? cameras : undefined;
      },
      'The username and password you provided could not authenticate any cameras.',
    );
    // No step check is needed here, unlike in the scan: leaving the login step clears the auth
    // result, so the record no longer matches.
    if (selectWorkforceVideoCamerasAddAuthResult(getState()) === loading) report(result);
  },
);

/** The limit also covers the wait for a connection. */
async function resultInTime<Answer>(
  request: Promise<Answer>,
  findCameras: (answer: Answer) => CameraDevicesByAuthStatus | null | undefined,
  messageWithoutCameras: string,
): Promise<DiscoveryResult> {
  // The `await` stands inside the `try`, so a rejected request and an error thrown by
  // `findCameras` both become an error record. The callers can then report a result without a
  // `catch` of their own.
  try {
    const camerasByAuthStatus = findCameras(await withTimeLimit(request, TIME_LIMIT_MS, TIME_IS_UP));
    // Only a missing answer is a failure. Three empty lists are still an object, hence a success,
    // and the page then says that no cameras were found.
    return camerasByAuthStatus ? { state: 'success', camerasByAuthStatus } : failure(messageWithoutCameras);
  } catch {
    // The backend's own words may quote the login that it was sent.
    return failure(REQUEST_FAILED);
  }
}

/**
 * Built for each request, with the organization and gateway of the form that was submitted. Unlike
 * the two queries, it reports through mutation actions, which the reducer turns into the creation
 * result.
 */
export const makeCreateCamerasCommand = ({ orgId, vmsId }: WorkforceVideoCamerasAddForm) =>
  makeCommand('workforceVideoCamerasAddReducer.workforceVideoCamerasAddRequestCreate', async (getState, dispatch) => {
    const operation = mutations.BrixWorkforceVideoCreateCameras;
    // Shared by the mutation and by a failure reported from here, so that both carry the same
    // identity.
    const uuid = deviceRandom.current.uuid();
    const fail = (result: string) => dispatch(globalMutationFailure({ name: operation.name, uuid, result }));
    // The reducer has already set the creation result to "loading". Without this failure it would
    // stay there, as no mutation follows.
    if (orgId === undefined || vmsId === undefined) return fail('A gateway must be selected to add cameras.');

    // Read, not made here: the reducer stored this record together with the form, and its identity
    // marks this request.
    const loading = selectWorkforceVideoCamerasAddCreationResult(getState());
    const cameraDevices = selectWorkforceVideoCamerasAddCamerasForCreate(getState());
    // Asked for before the mutation is dispatched, so that the wait is in place when an outcome
    // arrives.
    const outcome = futureMutationResult(dispatch, operation, TIME_LIMIT_MS);
    dispatch(globalMutate(operation.name, { orgId, vmsId, cameraDevices }, uuid));
    const { status } = await outcome;
    const isAwaited = selectWorkforceVideoCamerasAddCreationResult(getState()) === loading;
    // Success and failure reach the reducer as actions of the mutation, so only a timeout is
    // turned into a failure here. A timeout of a request that the user has left must not fail a
    // newer one.
    if (status === MutationResultStatus.timeout && isAwaited) fail(TIME_IS_UP);
  });
