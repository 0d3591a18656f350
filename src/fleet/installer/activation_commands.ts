/*
 * Sends the current install's serial and tags for activation, then updates that install, moves to
 * the next page and shows a toast. The response is reduced to a single outcome, which decides both
 * the page and the toast. Because answers may come late, state changes go through the held
 * install, and the page changes only if the installer is still there. After a success the command
 * also waits, for a limited time, for the first results of two device queries.
 */
import { mutateOnce } from '#connection/session/mutate_once_commands.ts';
import type { Action, Dispatch, GetState } from '#core/store/actions.ts';
import { makeCommand } from '#core/store/commands.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { timeout } from '#core/time/waits.ts';
import type { ResultOf } from '#documents/operations.ts';
import { mutations, queries } from '#documents/operations.ts';
import { holdCurrentInstall } from '#fleet/installer/asking_install_commands.ts';
import {
  fleetInstallerExperienceActivationSuccess,
  fleetInstallerSetActivateIsLoading,
} from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerCurrentInstall } from '#fleet/installer/installer_selectors.ts';
import type { InstallerToast } from '#fleet/installer/installer_toast_actions.ts';
import { installerToastAction } from '#fleet/installer/installer_toast_actions.ts';
import { isSameSerial } from '#fleet/installer/serials.ts';
import { firstToSettle, futureAction } from '#frame/future_actions/future_actions_commands.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';
import { selectGlobalCurrentGroupId } from '#organizations/current_org_selectors.ts';

/** The gateway is activated whether or not its first results come. */
const FIRST_RESULTS_WAIT_MS = 15 * MILLISECONDS_IN_SECOND;

const { installerActivateGateway, installerActivateTagSelect, installerExpeditedForm } = KorvaneFleetPaths;

export const fleetInstallerActivateGatewayCommand = makeCommand(
  'fleetInstallerActivateGatewayCommand',
  async (getState, dispatch) => {
    const { serial, isActivateLoading } = selectFleetInstallerCurrentInstall(getState());
    // Loading lasts from the press until the outcome is handled, the wait for first results
    // included, so a second press in that time ends here and sends nothing.
    if (isActivateLoading) return;
    // Taken before the first await, while the current install is still the one whose button was
    // pressed. Later, another install may be current.
    const install = holdCurrentInstall(getState, dispatch);
    install.tell(fleetInstallerSetActivateIsLoading(true));

    const outcome = await requestActivation(getState, dispatch);
    if (outcome === 'activated') {
      // The first results come in any order once the success starts their queries, so both waits begin before it.
      const firstResults = install.isCurrent() && untilFirstResults(dispatch, serial);
      install.tell(fleetInstallerExperienceActivationSuccess());
      // If another install has become current, firstResults is just false, and awaiting it goes on
      // without the 15 seconds.
      await firstResults;
      // An installer who has gone to another install or page in the meantime isn't pulled away
      // from it. His install is still marked as activated.
      if (install.isOn(installerActivateGateway, installerActivateTagSelect))
        dispatch(globalPopNavigationTo(installerExpeditedForm));
    } else if (outcome === 'noAccess' && install.isOn(installerActivateTagSelect)) {
      // Access was refused for the device itself, so the installer returns to the serial. On the
      // serial page there is nowhere to go back to, and only the toast follows.
      dispatch(globalPopNavigationTo(installerActivateGateway));
    }
    // Reached after every outcome, because requestActivation turns a failed mutation into one.
    // Without this the install would stay loading and refuse all further presses.
    install.tell(fleetInstallerSetActivateIsLoading(false));
    install.tell(installerToastAction(outcome));
  },
);

async function requestActivation(getState: GetState, dispatch: Dispatch): Promise<InstallerToast> {
  // Nothing has been awaited since the command began, so this is still the install that it holds.
  const { serial, tagIds } = selectFleetInstallerCurrentInstall(getState());
  const groupId = selectGlobalCurrentGroupId(getState());
  if (!groupId) return 'notIdentified';
  try {
    const variables = { groupId, identifiers: [serial], tagIds: [...tagIds] };
    const result = await mutateOnce(getState, dispatch, mutations.BrixFleetActivateGateway, variables);
    // No refusal counts as activated, and that includes an answer without a response object.
    return findRefusal(result?.bulkAddHardwareWithResponse, serial) ?? 'activated';
  } catch {
    return 'notIdentified';
  }
}

/** A serial that the organization has already is ignored. That is no refusal if the user may see the device. */
function findRefusal(
  response: ResultOf<'BrixFleetActivateGateway'>['bulkAddHardwareWithResponse'] | undefined,
  serial: string,
): InstallerToast | undefined {
  if (!response) return undefined;
  // The order decides which toast is shown when several lists are filled: an invalid serial wins
  // over another organization's, and that wins over missing access.
  if (response.invalidIdentifiers?.length) return 'invalidSerial';
  if (response.unauthorizedIdentifiers?.length || response.conflictIdentifiers?.length) return 'otherOrganization';
  // If gdem-000-017 comes back as ignored, a user with read permission gets no refusal and so a
  // success, while one without it gets noAccess. Entries for other serials don't matter.
  const isHidden = response.ignoredIdentifiers?.some(
    ({ identifier, hasReadPermission }) => isSameSerial(identifier, serial) && !hasReadPermission,
  );
  return isHidden ? 'noAccess' : undefined;
}

function untilFirstResults(dispatch: Dispatch, serial: string): Promise<unknown> {
  const deviceQueries = [queries.BrixFleetDeviceInstallStatus, queries.BrixFleetInstallerDeviceDetails];
  const isResultOf = (query: (typeof deviceQueries)[number]) => (action: Action) => {
    if (!guardUpdateAction(query, action)) return false;
    const { device } = action.payload.result;
    // A result without a device counts as a first result too. One for a different serial doesn't,
    // since it may belong to another install.
    return !device || isSameSerial(device.serial, serial);
  };
  // Ends when both queries have had a matching result or when the time is up, whichever is first.
  // One result alone isn't enough.
  return firstToSettle<unknown>((settled) => [
    Promise.all(deviceQueries.map((query) => futureAction(dispatch, isResultOf(query), settled))),
    timeout(FIRST_RESULTS_WAIT_MS),
  ]);
}
