import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { driverEnqueueDriverOperatingZoneChangeBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { driverHosOperatingZoneChangedPromptShown } from '#driver/hos/prompts/operating_zone_actions.ts';
import {
  selectDriverLastOperatingZoneChangedEvent,
  selectDriverShouldShowOperatingZoneChangedPrompt,
} from '#driver/hos/prompts/operating_zone_selectors.ts';
import type {
  OperatingZoneChangedEvent,
  OperatingZonePromptAnswer,
  OperatingZonePromptShown,
} from '#driver/hos/prompts/operating_zone_types.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import {
  OPERATING_ZONE_CHANGE_ACCEPTED,
  OPERATING_ZONE_CHANGE_PENDING,
  OPERATING_ZONE_CHANGE_REJECTED,
  UNASSIGNED_VEHICLE_ID,
} from '#driver/hos_state/driver_hos_eld_types.ts';

export const driverHosShowOperatingZoneChangedPromptCommand = makeCommand(
  'driverHosShowOperatingZoneChangedPromptCommand',
  async (getState, dispatch) => {
    const state = getState();
    const event = selectDriverLastOperatingZoneChangedEvent(state);
    if (!event || !selectDriverShouldShowOperatingZoneChangedPrompt(state)) return;
    const { driverId, operatingZoneChangedAtMs, newGeoStateLat, newGeoStateLng, oldDriverRuleset, newDriverRuleset } =
      event;
    if (!driverId || !newGeoStateLat || !newGeoStateLng || !oldDriverRuleset || !newDriverRuleset) return;
    // Once this is recorded, no later check asks again.
    dispatch(
      driverHosOperatingZoneChangedPromptShown({
        driverId,
        operatingZoneChangedAtMs,
        promptShownAtMs: now(),
        vehicleId: event.vehicleId ?? UNASSIGNED_VEHICLE_ID,
        oldGeolocation: event.oldGeoState,
        newGeolocation: event.newGeoState,
        locLatitude: newGeoStateLat,
        locLongitude: newGeoStateLng,
      }),
    );
    ask(dispatch, event, operatingZoneChangedAtMs);
  },
);

/**
 * Asks again after a restart: the question ended with the app, and the driver may have been driving ever since it was
 * due.
 */
export const driverHosRepeatOperatingZoneQuestionCommand = makeCommand(
  'driverHosRepeatOperatingZoneQuestionCommand',
  async (getState, dispatch) => {
    const state = getState();
    const event = selectDriverLastOperatingZoneChangedEvent(state);
    const asked = selectDriverHosOperatingZoneChangedPromptEventsForViewingDriver(state).at(-1);
    if (!event || asked?.driverAction !== OPERATING_ZONE_CHANGE_PENDING) return;
    if (asked.operatingZoneChangedAtMs >= event.operatingZoneChangedAtMs)
      ask(dispatch, event, asked.operatingZoneChangedAtMs);
  },
);

function ask(dispatch: Dispatch, event: OperatingZoneChangedEvent, operatingZoneChangedAtMs: number): void {
  const { driverId, oldDriverRuleset, newDriverRuleset } = event;
  if (!driverId || !oldDriverRuleset || !newDriverRuleset) return;
  dispatch(
    driverEnqueueDriverOperatingZoneChangeBlockingAlert({
      driverId,
      operatingZoneChangedAtMs,
      oldCycleNum: oldDriverRuleset.cycle,
      newCycleNum: newDriverRuleset.cycle,
      boundingState: newDriverRuleset.boundingUsState,
    }),
  );
}

export function driverHosOperatingZoneChangedPromptShownCommand(action: Action<OperatingZonePromptShown>): Command {
  return makeCommand('driverHosOperatingZoneChangedPromptShownCommand', async (getState, dispatch) => {
    const orgId = selectDriverOrgId(getState());
    if (!orgId) return;
    const { locLatitude: lat, locLongitude: lng, ...shown } = action.payload;
    const variables = { ...shown, orgId, lat, lng };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixOperatingZoneChangedPromptShownToDriver', variables }));
  });
}

export function driverHosOperatingZoneChangedPromptConfirmedCommand(
  action: Action<OperatingZonePromptAnswer>,
): Command {
  return makeCommand('driverHosOperatingZoneChangedPromptConfirmedCommand', async (getState, dispatch) => {
    const orgId = selectDriverOrgId(getState());
    if (!orgId || !selectDriverCurrentDriverId(getState())) return;
    const { acceptedOperatingZoneChange, ...answer } = action.payload;
    const driverAction = acceptedOperatingZoneChange ? OPERATING_ZONE_CHANGE_ACCEPTED : OPERATING_ZONE_CHANGE_REJECTED;
    const variables = { ...answer, orgId, driverAction };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixOperatingZoneChangedPromptConfirmedByDriver', variables }));
  });
}
