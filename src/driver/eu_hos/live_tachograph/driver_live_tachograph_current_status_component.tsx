/*
 * Shows what the tachograph records now, as a badge, a name and the time spent in it. The recorded
 * word is turned into the app's status number and then into that status's entry, which supplies
 * badge and label. Where there is no entry, the off-duty badge and the text for a missing card
 * take its place.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { ownEntry } from '#core/values/own_keys.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { EuDutyStatuses, toDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { tachographActivityStatuses } from '#driver/eu_hos/eu_hos_constants.ts';
import type { LiveTachographStatus } from '#driver/eu_hos/live_tachograph/live_tachograph_selectors.ts';
import { DriverEuHosStatusBadgeComponent } from '#driver/eu_hos/status_pages/driver_eu_hos_status_badge_component.tsx';
import { msToHourMin } from '#localization/duration_texts.ts';

interface StatusProps {
  /**
   * Undefined means that nothing is known yet, and nothing is drawn. That differs from assigned
   * being false, which is drawn as no card.
   */
  readonly status: LiveTachographStatus | undefined;
}

function DriverLiveTachographCurrentStatus({ status }: StatusProps) {
  if (!status) return null;
  // The tachograph has words of its own, so they go through the table first: 'BREAK/REST' becomes
  // 2, the number of REST, and 'WORK' becomes 1.
  const entry = status.assigned
    ? toDutyStatusEntry(ownEntry<number>(tachographActivityStatuses, status.currentState))
    : undefined;
  // A time is shown only beside the status it belongs to, never beside the text for a missing
  // card. A duration of 0 is still shown, since only undefined hides it.
  const durationMs = entry && status.assigned ? status.durationInCurrentState : undefined;
  return (
    <GlobalViewComponent style={styles.row}>
      <DriverEuHosStatusBadgeComponent dutyStatusEntry={entry ?? EuDutyStatuses.OffDuty} noColor size="small" />
      <GlobalTextComponent fontSize="regular" fontWeight="medium">
        <GlobalTextComponent
          fontWeight="medium"
          id={entry?.LabelId ?? 'liveTacho-label-noCardInserted'}
          testID="driver-liveTacho-status-label"
        />
        {durationMs !== undefined && (
          <GlobalTextComponent
            fontWeight="medium"
            testID="driver-liveTacho-status-duration"
          >{` (${msToHourMin(durationMs)})`}</GlobalTextComponent>
        )}
      </GlobalTextComponent>
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', alignItems: 'center', gap: distances.small } });

/**
 * The mocks take their activities from the table's keys, so one added there is shown here as well.
 */
export const DriverLiveTachographCurrentStatusComponent = makeDumbComponent<StatusProps>({
  name: 'DriverLiveTachographCurrentStatus',
  component: memo(DriverLiveTachographCurrentStatus),
  mocks: {
    status: [
      ...Object.keys(tachographActivityStatuses).map((currentState) => ({
        assigned: true,
        currentState,
        durationInCurrentState: 12 * MILLISECONDS_IN_MINUTE,
      })),
      { assigned: false },
    ],
  },
});
