/*
 * Starts the store of the driver's app on a fake phone, loads a download of hours into it and
 * hands a test the helpers to read and drive it. The setup sets the clock, builds the initial
 * state, prepares the app's logic and then dispatches the download as a live query result. The
 * helpers read the store's state anew at each call, so they show what has happened since. Changes
 * meant for the backend are found in the pending queue, and alerts in theirs, where a test can
 * press their buttons.
 */
import '../apps/as_driver_app.ts';

import { onTestFinished } from 'vitest';
import type { BigButtonAlertButton, BlockingAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { selectGlobalBlockingAlertAlertsQueue } from '#alerts/blocking_alerts/blocking_alerts_selectors.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { globalError } from '#core/store/global_actions.ts';
import { installFakePhone } from '#device/testing/fake_phone.ts';
import { queries } from '#documents/operations.ts';
import { mockDriverAuthState } from '#driver/auth/driver_auth_state.ts';
import type { DriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { mockDriverCurrentDriver } from '#driver/current_drivers/driver_current_drivers_state.ts';
import { driverAppLogic } from '#driver/driver_app_logic.ts';
import { sampleDownload } from '#driver/hos/mocks/downloads/download_builders.ts';
import type { DriverHosEldCurrentDriver } from '#driver/hos_state/hos_download_types.ts';
import type { DriverVehicle } from '#driver/vehicles/driver_vehicles_types.ts';
import { lycheeTeaVehicle } from '#driver/vehicles/mock_vehicles.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import type { DriverFeatureFlags } from '#frame/feature_flags/driver_features_constants.ts';
import { initialDriverFeaturesState } from '#frame/feature_flags/driver_features_state.ts';
import { globalUpdate } from '#frame/live_results/subscriptions_actions.ts';
import { translatedProp } from '#localization/translate.ts';
import { getDriverId2, getVehicleId1 } from '#mocks/mock_identities_constants.ts';
import { sliceReducers } from '../apps/every_app.ts';
import { sampleDriverOrganization } from '../driver/sample_organization.ts';
import { startFrameStore } from '../screens/frame_store.ts';
import { atClock, formatDayLogs } from './hours_day.ts';

/**
 * Shares all but id and names with the first driver. The same id is put on the codriver's
 * download, which ties the two together.
 */
export const secondDriver: DriverCurrentDriver = {
  ...mockDriverCurrentDriver,
  id: getDriverId2(),
  name: 'Eli Stone',
  username: 'eli',
};

/** The vehicle of the sample sessions. */
export const sampleTruck: DriverVehicle = { ...lycheeTeaVehicle, id: getVehicleId1(), vehicleAssignments: [] };

export interface HoursSetting {
  /** What the backend has sent of the first driver. */
  readonly driver?: Partial<DriverHosEldCurrentDriver>;
  /** What it has sent of the second driver, who is then signed in, too. */
  readonly codriver?: Partial<DriverHosEldCurrentDriver>;
  readonly flags?: Partial<DriverFeatureFlags>;
  /**
   * Spread last over the initial state, so a slice given here replaces the prepared one whole.
   */
  readonly state?: Partial<RootState>;
}

/** Under Canada's rules for the device, once the driver's last log lies there. */
export const canadaFlags = { hasCanadaEldFeatures: true, hasCanadaEldFeaturesTest: true };

/** The driver's app at noon of the sample day, signed in and with one download. Nothing is sent: changes stay queued. */
export function startHoursStore(setting: HoursSetting = {}) {
  // Comes before the store, whose heartbeat starts from this phone's clock.
  const phone = installFakePhone({ nowMs: atClock('12:00') });
  // Registered at once, so the phone is restored even if the setup below throws.
  onTestFinished(() => phone.restore());
  const { mutations: _sender, persistence: _disk, ...reducers } = sliceReducers;
  const store = startFrameStore(reducers, {
    heartbeat: phone.clock.nowMs(),
    driverAuth: mockDriverAuthState,
    driverCurrentDrivers: { currentDrivers: [mockDriverCurrentDriver, ...(setting.codriver ? [secondDriver] : [])] },
    driverFeatures: { ...initialDriverFeaturesState, localOverrides: setting.flags ?? {} },
    driverOrganization: sampleDriverOrganization,
    ...setting.state,
  });
  // Runs before the download, so that the app's logic is in place when the first hours arrive.
  driverAppLogic.prepare?.(store);

  // Without an argument this sends the first setting again. An argument replaces it whole: if it
  // leaves out `codriver`, no second driver is added to the result. Its `flags` and `state` have
  // no effect here.
  const download = ({ driver = {}, codriver }: HoursSetting = setting) => {
    const first = sampleDownload(driver);
    const second = codriver ? sampleDownload({ ...codriver, id: secondDriver.id }).currentDrivers : [];
    const result = { ...first, currentDrivers: [...first.currentDrivers, ...second] };
    store.dispatch(globalUpdate({ query: queries.BrixDriverHosEld, result, state: 'subscribed' }));
  };
  download();
  // Forgets the actions of the setup, so that `errors` tells only what came after it. The array is
  // emptied in place because the store keeps holding it.
  store.actions.length = 0;

  const queue = () => selectGlobalPendingActionsQueuesMap(store.getState())[QueueId.driverHosEld] ?? [];
  const alerts = () => selectGlobalBlockingAlertAlertsQueue(store.getState()).map(({ content }) => content);
  return {
    ...store,
    phone,
    download,
    queue,
    alerts,
    select: <T>(selector: (state: RootState) => T) => selector(store.getState()),
    logs: (driverId?: number) => formatDayLogs(store.getState().driverHosEld, driverId),
    sent: () => queue().map(({ mutation }) => [mutation.mutation, mutation.variables] as const),
    sentNames: () => queue().map(({ mutation }) => mutation.mutation),
    errors: () => store.actions.filter(globalError.guard).map(({ payload }) => payload.message),
    /** The titles of the alerts that wait, in English. */
    alertTitles: () =>
      alerts().map((content) => ('title' in content ? translatedProp('en', content.title) : content.key)),
    /** Presses a button of the newest alert. */
    press(label: string) {
      // Only the newest alert is searched, and the label has to match the English text exactly.
      const found = buttonsOf(alerts().at(-1)).find((button) => translatedProp('en', button.label) === label);
      if (!found) throw new Error(`No button "${label}"`);
      // A button without a handler is accepted and does nothing.
      found.onPress?.();
    },
    /** Lets what is due happen, and the heart beat once. */
    async pass(ms = 0) {
      // The clock moves first, so the heartbeat carries the new time.
      await phone.clock.advance(ms);
      store.dispatch(globalHeartbeat(phone.clock.nowMs()));
    },
  };
}

export type HoursStore = ReturnType<typeof startHoursStore>;

/**
 * Brings the two kinds of content handled here into one shape. Any other kind gives no buttons, so
 * `press` throws for it.
 */
function buttonsOf(content: BlockingAlertContent | undefined): readonly BigButtonAlertButton[] {
  if (content?.key === 'bigButton') return content.buttons;
  if (content?.key !== 'base') return [];
  return [
    { label: content.primaryButtonText, onPress: content.primaryButtonCallback },
    { label: content.cancelButtonText ?? '', onPress: content.cancelButtonCallback },
  ];
}
