/*
 * Keeps the list of drivers signed in on the phone. The list is emptied at sign-out, rebuilt field
 * by field from storage at the start, and replaced as a whole by each download. Since date formats
 * and the team's session depend on it, the new state is returned together with commands that bring
 * these up to date. Drivers who vanish from a download cause further questions to the backend.
 */
import { driverReceivedPersistedUserData } from '#accounts/driver_auth_actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import { withActions, withSilentSideEffect } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import { isChangeOfViewingDriver } from '#driver/current_drivers/co_driver_actions.ts';
import type {
  DriverCurrentDriver,
  DriverCurrentDriversState,
} from '#driver/current_drivers/driver_current_drivers_state.ts';
import { initialDriverCurrentDriversState } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { makeAskLeftOutDriversCommand } from '#driver/current_drivers/left_out_driver_commands.ts';
import { driverShareSessionWithTeamCommand } from '#driver/current_drivers/team_session_commands.ts';
import { globalResubscribeToQuery, guardSubscribedUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isRecord,
  isText,
  readBy,
  restoreFields,
  restoreList,
} from '#frame/persistence/restored_values.ts';
import { globalUpdateMomentLocaleCommand } from '#localization/date_locale_commands.ts';

export const driverCurrentDriversReducer: Reducer<DriverCurrentDriversState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverCurrentDriversState;
  if (globalLoaded.guard(action)) {
    const stored = action.payload.driverCurrentDrivers;
    // Without a usable stored slice no driver is restored, so neither the action nor the commands
    // below are attached.
    if (!isRecord(stored)) return initialDriverCurrentDriversState;
    const restored = restoreFields(initialDriverCurrentDriversState, stored, {
      currentDrivers: readBy((drivers) => restoreList(drivers, isRecord).flatMap(restoreDriver)),
    });
    return withSilentSideEffect(
      withSilentSideEffect(withActions(restored, driverReceivedPersistedUserData()), globalUpdateMomentLocaleCommand),
      driverShareSessionWithTeamCommand,
    );
  }
  // The viewed id lives in the auth slice, so this state stays as it is; only the language of
  // dates has to follow the other driver.
  if (isChangeOfViewingDriver(action)) return withSilentSideEffect(state, globalUpdateMomentLocaleCommand);
  if (guardSubscribedUpdateAction(queries.BrixDriverCurrentDrivers, action)) {
    // The schema calls a locale's parts texts; the backend sends only those that the app knows.
    const listed = action.payload.result as DriverCurrentDriversState;
    const updated = withSilentSideEffect(
      withSilentSideEffect(listed, globalUpdateMomentLocaleCommand),
      driverShareSessionWithTeamCommand,
    );
    // With drivers 1 and 2 held and only 2 in the download, driver 1 is left out. A result without
    // a list leaves out everyone who was held, while a first download onto an empty state leaves
    // out nobody.
    const leftOut = (state.currentDrivers ?? []).filter(
      (driver) => !listed.currentDrivers?.some(({ id }) => id === driver.id),
    );
    if (leftOut.length === 0) return updated;
    // The backend may have told before this list which driver the app shows now. That answer was ignored if the phone
    // didn't know the driver yet.
    const asking = withActions(updated, globalResubscribeToQuery({ query: queries.CurrentDriverApp }));
    return withSilentSideEffect(asking, makeAskLeftOutDriversCommand(leftOut));
  }
  return state;
};

type Part<K extends keyof DriverCurrentDriver> = NonNullable<DriverCurrentDriver[K]>;

/**
 * Returns a list of none or one, so that `flatMap` drops a record without a usable id and keeps
 * the others.
 */
function restoreDriver(stored: StoredRecord): DriverCurrentDriver[] {
  if (!isFiniteNumber(stored.id)) return [];
  // Values for the fields that a driver must have. A damaged name becomes an empty text, whereas a
  // damaged optional field such as `group` is simply absent.
  const named = { id: stored.id, name: '', username: '', tachographCardNumber: '' };
  return [
    restoreFields<DriverCurrentDriver>(named, stored, {
      id: isFiniteNumber,
      name: isText,
      username: isText,
      phone: isText,
      carrierName: isText,
      isEligibleForRatingPrompt: isFlag,
      licenseState: isText,
      licenseNumber: isText,
      // The language may be missing from a locale, so the check puts an empty text in its place;
      // the id has no such fallback.
      locale: (value): value is Part<'locale'> => isRecord(value) && isText(value.id) && isText(value.language ?? ''),
      organization: (value): value is Part<'organization'> => isNamedRecord(value),
      group: (value): value is Part<'group'> => isNamedRecord(value),
      eldExempt: isFlag,
      pinnedVehicleId: isFiniteNumber,
      tachographCardNumber: isText,
    }),
  ];
}

/**
 * Looks at id and name only; the further fields of a group or an organization go unchecked.
 */
function isNamedRecord(value: unknown): boolean {
  return isRecord(value) && isFiniteNumber(value.id) && isText(value.name);
}
