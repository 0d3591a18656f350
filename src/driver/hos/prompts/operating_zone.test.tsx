import { fireEvent, screen } from '@testing-library/react';
import type { ReactElement } from 'react';
import { describe, expect, test } from 'vitest';
import {
  makeCycleChangeAlertContent,
  makeOperatingZoneChangeAlertContent,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import { selectGlobalPendingActionsQueuesMap } from '#connection/queues/pending_actions_selectors.ts';
import { QueueId } from '#connection/queues/queue_constants.ts';
import { BORDER_CHECK_NOTE } from '#driver/hos/border_check/border_check_constants.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';
import {
  selectDriverLastOperatingZoneChangedEvent,
  selectDriverShouldShowOperatingZoneChangedPrompt,
} from '#driver/hos/prompts/operating_zone_selectors.ts';
import { DriverCycleChangeAlertComponent } from '#driver/hos_pages/cycle_changes/driver_cycle_change_alert_component.tsx';
import { DriverOperatingZoneChangeAlertComponent } from '#driver/hos_pages/cycle_changes/driver_operating_zone_change_alert_component.tsx';
import { OPERATING_ZONE_CHANGE_PENDING } from '#driver/hos_state/driver_hos_eld_types.ts';
import { ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';
import { DRIVER_ID, inCanada, makeHoursState } from '#test/driver/driver_hours_state.ts';
import { showWithStore } from '#test/screens/show_with_store.tsx';

/** "BC 55, YT 61": one log each, at 1, 2, ... */
function stateAfter(places: string, promptedAtMs?: number, hasCanadaEld = true): RootState {
  const hosLogs = places.split(', ').map((place, index): HosLog => {
    const [locState = '', latitude] = place.split(' ');
    const log = {
      driverId: DRIVER_ID,
      logAtMs: index + 1,
      dutyStatus: ON_DUTY_ID,
      locState,
      locLat: Number(latitude),
      locLng: -130,
    };
    return locState === 'check'
      ? { ...log, locState: 'YT', locLat: 60.684997, locLng: -135.059453, annotation: BORDER_CHECK_NOTE }
      : log;
  });
  const prompted = { ...zonePrompt, operatingZoneChangedAtMs: promptedAtMs ?? 0 };
  return makeHoursState({
    ...inCanada(),
    hosLogs,
    operatingZoneChangedPromptEvent: promptedAtMs ? [prompted] : [],
    features: { hasCanadaEldFeatures: hasCanadaEld },
  });
}

const zonePrompt = {
  orgId: 1,
  driverId: DRIVER_ID,
  vehicleId: 1,
  promptShownAtMs: 9,
  driverAction: OPERATING_ZONE_CHANGE_PENDING,
  newGeolocation: 'YT',
  oldGeolocation: 'BC',
  locLatitude: 61,
  locLongitude: -130,
} as const;

test.each<[string, Parameters<typeof stateAfter>, number | undefined]>([
  ['at the first log behind the line', ['BC 55, YT 61, YT 62'], 2],
  ['also within one territory', ['NU 59, NU 61'], 2],
  ['not again in the next territory', ['BC 55, YT 61, NT 62', 2], undefined],
  ['again on the way back', ['BC 55, YT 61, BC 59', 2], 3],
  ['not between two provinces, nor on the parallel itself', ['AB 53, BC 55, YT 60'], undefined],
  ['not from another country', ['BC 55, AK 61, YT 61'], undefined],
  ['not for a look across the border', ['BC 55, check'], undefined],
  ['not without the features for Canada', ['BC 55, YT 61', undefined, false], undefined],
])('a crossing is asked about %s', (_, story, atMs) => {
  const state = stateAfter(...story);
  const event = selectDriverShouldShowOperatingZoneChangedPrompt(state)
    ? selectDriverLastOperatingZoneChangedEvent(state)
    : null;
  expect(event?.operatingZoneChangedAtMs).toBe(atMs);
});

describe.each([
  ['the driver who was asked answers', DRIVER_ID, 1],
  ['another driver only closes', DRIVER_ID + 1, 0],
])('%s', (_, driverId, answers) => {
  function pressConfirm(alert: ReactElement): number {
    const { store } = showWithStore(alert, stateAfter('BC 55, YT 61', 2));
    fireEvent.click(screen.getByText('Confirm'));
    return selectGlobalPendingActionsQueuesMap(store.getState())[QueueId.driverHosEld]?.length ?? 0;
  }
  const frame = { blockingAlertId: 'alert', dismiss: () => {} };

  test('the alert about the zone', () => {
    const fields = {
      driverId,
      operatingZoneChangedAtMs: 2,
      oldCycleNum: 10000,
      newCycleNum: 10002,
      boundingState: 'CN',
    };
    const content = makeOperatingZoneChangeAlertContent(fields);
    expect(pressConfirm(<DriverOperatingZoneChangeAlertComponent {...frame} content={content} />)).toBe(answers);
  });

  test('the alert about the cycle', () => {
    const content = makeCycleChangeAlertContent({
      driverId,
      oldCycleNum: 1,
      newCycleNum: 2,
      cycleUpdatedByAdmin: false,
    });
    expect(pressConfirm(<DriverCycleChangeAlertComponent {...frame} content={content} />)).toBe(answers);
  });
});
