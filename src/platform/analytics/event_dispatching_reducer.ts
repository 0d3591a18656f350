/*
 * Turns actions into analytics commands without keeping any state. For an action in the app's
 * table it transforms the payload for each destination, makes that destination's command and
 * returns them all as one silent side effect. Any other action gives plain null.
 */
import type { MobileAppAppId } from '#core/build/app_identity.ts';
import { bundleId, bundleIdsToMobileAppAppIds } from '#core/build/app_identity.ts';
import type { UnstampedAction } from '#core/store/actions.ts';
import type { Command, Reducer } from '#core/store/commands.ts';
import { combineCommands, makeCommand, withSilentSideEffect } from '#core/store/commands.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { actionDestinations } from '#platform/analytics/action_destination_constants.ts';
import { Destination } from '#platform/analytics/action_destination_types.ts';
import { globalMakeBigQueryLogCommand, makeMixpanelSendCommand } from '#platform/analytics/analytics_commands.ts';
import { getTransformedPayload } from '#platform/analytics/payload_transforms.ts';
import { isKeptFromLog } from '#platform/event_logger/log_filters.ts';

/**
 * `redbox` and `yellowbar` have no maker: a table entry naming one adds no command, thanks to the
 * `?? []` below.
 */
const commandMakers: { readonly [D in Destination]?: (action: UnstampedAction) => Command } = {
  [Destination.mixpanel_DOES_NOT_WORK_OFFLINE]: makeMixpanelSendCommand,
  [Destination.bigQuery]: globalMakeBigQueryLogCommand,
};

/** Holds nothing: it sends the actions that the app's table lists. An install that is none of our apps has no table. */
export function makeEventDispatchingReducer(appId: MobileAppAppId | undefined): Reducer<null> {
  const table = appId && actionDestinations[appId];
  return (_state, action) => {
    const destinations = table?.get(action.type);
    // The log filter holds an action back from the tracker too, not just from the log.
    if (!destinations || isKeptFromLog(action)) return null;
    // Each destination gets its own transform of the original payload, so what is stripped for one
    // can still reach the other.
    const commands = [...destinations].flatMap(
      (destination) =>
        commandMakers[destination]?.({ ...action, payload: getTransformedPayload(action, destination) }) ?? [],
    );
    return withSilentSideEffect(null, makeCommand('eventDispatchingReducer', combineCommands(commands)));
  };
}

/**
 * The bundle id is read once, while this module loads, so the app's identity must be settled
 * before the import.
 */
export const eventDispatchingReducer = makeEventDispatchingReducer(ownEntry(bundleIdsToMobileAppAppIds, bundleId()));
