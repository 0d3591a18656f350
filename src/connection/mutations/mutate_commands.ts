import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import {
  selectDriverAllDriverIds,
  selectDriverCurrentDriverId,
  selectDriverIdsOnPhone,
} from '#accounts/driver_current_drivers_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import type { AuthorSession } from '#connection/credentials/author_session_selectors.ts';
import { findSessionOfAuthor } from '#connection/credentials/author_session_selectors.ts';
import type { MutatePayload, MutationFailureReason, MutationSuccess } from '#connection/mutations/mutation_actions.ts';
import {
  globalMutate,
  globalMutationFailure,
  globalMutationSuccess,
  globalMutationTriedForUnknownPrincipal,
} from '#connection/mutations/mutation_actions.ts';
import { findMutationText } from '#connection/mutations/mutation_documents.ts';
import type { MutationRequest } from '#connection/mutations/mutation_types.ts';
import { withConnection } from '#connection/session/with_connection_commands.ts';
import { GraphqlError } from '#connection/transports/graphql_errors.ts';
import { HTTPStatusError, isHttpRefusal } from '#connection/transports/http_transports.ts';
import type { StickyRoutingConnection } from '#connection/transports/routing_connection.ts';
import { App } from '#core/build/app_identity.ts';
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import type { ReducerResult, WithEffects } from '#core/store/commands.ts';
import { makeCommand, withActions } from '#core/store/commands.ts';
import { messageOf } from '#core/texts/error_messages.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import type { GraphqlOperation, MutationName, ResultOf } from '#documents/operations.ts';
import { documentOf, mutations, queries } from '#documents/operations.ts';
import { selectDriverHasAuthedActions } from '#frame/feature_flags/driver_features_selectors.ts';
import { firstToSettle, futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { askWhoIsSignedIn } from '#frame/live_results/subscriptions_actions.ts';
import { selectGlobalCurrentApp, selectGlobalCurrentAppAppId } from '#navigation/navigator_selectors.ts';

/** What the driver app tells the backend also when nobody is signed in. */
const mutationsOfNobody: ReadonlySet<string> = new Set([
  mutations.BrixGlobalCreateLogEvent.name,
  mutations.BrixGlobalCreateLogEvents.name,
  mutations.BrixGlobalCreateDeviceInfoEntry.name,
]);

export const globalMakeMutateCommand = (payload: MutatePayload) =>
  makeCommand('globalMakeMutateCommand', async (getState, dispatch): Promise<MutationSuccess<string, unknown>> => {
    const { mutation, variables, uuid, resubscribeToQueries, documentStringOverride } = payload;
    findSession(payload, getState, dispatch);
    const senderId = selectDriverCurrentDriverId(getState());
    const connection = await withConnection(getState, dispatch);
    const query = documentStringOverride || findMutationText(mutation);
    if (!query) throw new UnknownMutationError(`mutation not found ${mutation}`);
    // Somebody else may have signed in meanwhile.
    const session = findSession(payload, getState, dispatch);
    const mobileAppId = selectGlobalCurrentAppAppId(getState());
    const request = {
      query,
      variables,
      logTags: mobileAppId ? { mobileAppId } : {},
      mobileQueueingUploaderMutation: payload.queueingUploaderMutationMetadata,
      ...session,
    };
    const hasSenderLeft = () =>
      senderId !== undefined && !selectDriverAllDriverIds(getState()).some((id) => id === senderId);
    try {
      const result = await connection.mutate(request);
      const outcome = { name: mutation, uuid, result, resubscribeToQueries };
      return hasSenderLeft() ? { ...outcome, isOfFormerDriver: true } : outcome;
    } catch (failure) {
      const hasEnded = await hasSessionEnded(failure, payload, session, connection, getState);
      if (hasEnded) for (const question of askWhoIsSignedIn()) dispatch(question);
      const error = hasEnded ? new NoSessionError(messageOf(failure), { cause: failure }) : failure;
      throw hasSenderLeft() ? new FormerDriversError(messageOf(error), { cause: error }) : error;
    }
  });

/** The mutation of a driver who has signed out since. */
export class FormerDriversError extends Error {}

/** Nobody is signed in for it, or the backend has ended his session. */
class NoSessionError extends Error {}
/** An older version has queued it without its document, and this one doesn't know it any more. */
class UnknownMutationError extends Error {}

/** Statuses that are about what the request says. All others tell of the backend, the session or the way there. */
const statusesOfRefusal: readonly number[] = [400, 413, 422];

/**
 * Whether the backend refuses the author's own session, and not this change alone: his session itself is asked whose it
 * is. Where it gets no answer but the same refusal, that counts for those who have left the phone. Whoever is on it would
 * not be asked to sign in again, and may only meet a backend that is in trouble.
 */
async function hasSessionEnded(
  failure: unknown,
  { principal: { driverId, ...author } = {} }: MutatePayload,
  session: AuthorSession | undefined,
  connection: Pick<StickyRoutingConnection, 'mutate'>,
  getState: GetState,
): Promise<boolean> {
  if (!driverId || !session?.cookieOverride) return false;
  if (!isHttpRefusal(failure) && !(failure instanceof GraphqlError)) return false;
  const query = documentOf(queries.BrixDriverCurrentDrivers);
  const isRefused = await connection.mutate({ query, variables: {}, ...session }).then(
    (answer) => {
      const { currentDrivers } = answer as ResultOf<'BrixDriverCurrentDrivers'>;
      return !currentDrivers.some(({ id }) => id === driverId);
    },
    (error: unknown) => isHttpRefusal(error) && !selectDriverIdsOnPhone(getState()).includes(driverId),
  );
  // He may have signed in again meanwhile.
  const current = findSessionOfAuthor(getState(), { ...author, driverId });
  return isRefused && current?.cookieOverride === session.cookieOverride;
}

export function reasonOfFailure(error: unknown): MutationFailureReason | undefined {
  const cause = error instanceof FormerDriversError ? error.cause : error;
  if (cause instanceof NoSessionError) return 'no session';
  const isRefused =
    cause instanceof GraphqlError ||
    cause instanceof UnknownMutationError ||
    (cause instanceof HTTPStatusError && statusesOfRefusal.includes(cause.status));
  return isRefused ? 'refused' : undefined;
}

/** That of the change's author. What has none is sent in the phone's own, while anybody is signed in. */
function findSession({ principal = {}, mutation }: MutatePayload, getState: GetState, dispatch: Dispatch) {
  const state = getState();
  const session = findSessionOfAuthor(state, principal);
  const hasAuthor = Boolean(principal.driverId || principal.userId);
  if (mutationsOfNobody.has(mutation) || (session && (hasAuthor || !isSignedOutDriver(state)))) return session;
  if (hasAuthor) dispatch(globalMutationTriedForUnknownPrincipal({ principal, mutation }));
  throw new NoSessionError('Not signed in.');
}

function isSignedOutDriver(state: RootState): boolean {
  const isSignedOut =
    selectGlobalCurrentApp(state) === App.driver && selectDriverAuthState(state) === DriverAuthStatus.signedOut;
  return isSignedOut && !selectDriverHasAuthedActions(state);
}

/** For reducers: sends a mutation at once. One that must not get lost goes through `withQueueingMutation`. */
export function withMutation<S, Name extends MutationName>(
  state: ReducerResult<S>,
  { mutation, variables, uuid }: MutationRequest<Name> & { readonly uuid: string },
): WithEffects<S> {
  return withActions(state, globalMutate(mutation, variables, uuid));
}

export const MutationResultStatus = { success: 'success', failure: 'failure', timeout: 'timeout' } as const;

type Success = ReturnType<typeof globalMutationSuccess>;
type Failure = ReturnType<typeof globalMutationFailure>;

type MutationOutcome =
  | { readonly status: 'timeout' }
  | { readonly status: 'success'; readonly result: Success }
  | { readonly status: 'failure'; readonly result: Failure };

/** The next outcome of any mutation of this name. */
export function futureMutationResult(
  dispatch: Dispatch,
  { name }: GraphqlOperation,
  timeoutMs = 3 * MILLISECONDS_IN_MINUTE,
): Promise<MutationOutcome> {
  const isOutcome = (action: Action): action is Success | Failure =>
    (globalMutationSuccess.guard(action) || globalMutationFailure.guard(action)) && action.payload.name === name;
  return firstToSettle<MutationOutcome>((settled) => [
    timeout(timeoutMs).then(() => ({ status: MutationResultStatus.timeout })),
    futureAction(dispatch, isOutcome, settled).then((result) =>
      globalMutationSuccess.guard(result)
        ? { status: MutationResultStatus.success, result }
        : { status: MutationResultStatus.failure, result },
    ),
  ]);
}
