/*
 * Draws one row of the picker, a button for each status in it. The row decides per button whether
 * it is pressed and why it may be disabled, and passes the callbacks through. It is memoized with
 * isSameTileRow, so that function decides when a change of props reaches the screen.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { DutyStatusEntry } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { DisabledDutyStatusReasonId } from '#driver/hos/duty_status/duty_status_types.ts';
import { DriverHosDutyStatusButtonComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_button_component.tsx';
import { isSameTileRow } from '#driver/hos_pages/duty_status/tile_rows.tsx';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID } from '#hos_rules/duty_status_constants.ts';

/** What the picker hands down to each of its rows. */
export interface DutyStatusChoiceProps {
  /**
   * Holds all the choices when given to the picker, but only one row's share when given to a row.
   */
  readonly dutyStatusEntryOptions: readonly DutyStatusEntry[];
  /** By the id of the status. */
  readonly disabledDutyStatuses?: Readonly<Partial<Record<number, DisabledDutyStatusReasonId>>> | undefined;
  /**
   * With undefined no button is shown as pressed.
   */
  readonly selectedDutyStatusId?: number | undefined;
  readonly onSelectDutyStatus: (id: DutyStatusId) => void;
  readonly onPressDisabledDutyStatus?: ((reason: DisabledDutyStatusReasonId) => void) | undefined;
}

interface PickerRowProps extends DutyStatusChoiceProps {
  readonly maxSize: number;
  /**
   * Not read while rendering; the memo comparison receives it along with the other props.
   */
  readonly containsSelectedDutyStatus: boolean;
}

function DriverHosDutyStatusPickerRow(props: PickerRowProps) {
  // A status without an entry in the map, or a missing map, yields an undefined reason.
  return (
    <GlobalViewComponent style={styles.row}>
      {props.dutyStatusEntryOptions.map((entry) => (
        <DriverHosDutyStatusButtonComponent
          key={entry.Id}
          disabledReasonId={props.disabledDutyStatuses?.[entry.Id]}
          dutyStatusEntry={entry}
          isPressed={entry.Id === props.selectedDutyStatusId}
          onDisabledPress={props.onPressDisabledDutyStatus}
          onPress={props.onSelectDutyStatus}
          size={props.maxSize}
        />
      ))}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', justifyContent: 'center' } });

/**
 * When isSameTileRow returns true, React keeps the previous output. A new prop that affects the
 * buttons has to be considered there as well, or its change may not show.
 */
export const DriverHosDutyStatusPickerRowComponent = makeDumbComponent<PickerRowProps>({
  name: 'DriverHosDutyStatusPickerRow',
  component: memo(DriverHosDutyStatusPickerRow, isSameTileRow),
  mocks: {
    dutyStatusEntryOptions: [[DutyStatuses.OffDuty, DutyStatuses.OnDuty]],
    selectedDutyStatusId: [ON_DUTY_ID, OFF_DUTY_ID],
    containsSelectedDutyStatus: [true],
    maxSize: [120, 70],
    onSelectDutyStatus: [() => {}],
  },
});
