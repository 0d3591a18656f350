/*
 * Arranges the offered duty statuses in rows of tiles that share one size. The outer component
 * only sets a key; the inner one passes the entries to useTileRows, reports its layout back
 * through measure, and draws a row component for each group it gets. The selection, the disabled
 * reasons and the callbacks travel on to the rows unchanged.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { DutyStatuses } from '#design_system/duty_status/duty_status_entry_constants.ts';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { DutyStatusChoiceProps } from '#driver/hos_pages/duty_status/driver_hos_duty_status_picker_row_component.tsx';
import { DriverHosDutyStatusPickerRowComponent } from '#driver/hos_pages/duty_status/driver_hos_duty_status_picker_row_component.tsx';
import { useTileRows } from '#driver/hos_pages/duty_status/tile_rows.tsx';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';

interface DutyStatusPickerProps extends DutyStatusChoiceProps {
  /** In place of the height that the page leaves. */
  readonly containerHeightOverride?: number | undefined;
}

/** The duty statuses as square tiles, as large as there is room for. */
function DriverHosDutyStatusPicker(props: DutyStatusPickerProps) {
  // Another number of tiles needs another grid: the old one would push them out of their area.
  return <Tiles key={props.dutyStatusEntryOptions.length} {...props} />;
}

function Tiles({
  containerHeightOverride: fixedHeight,
  dutyStatusEntryOptions: entries,
  ...choice
}: DutyStatusPickerProps) {
  // Looked up by id rather than position, so the order of the entries does not matter.
  const offersDriving = entries.some(({ Id }) => Id === DRIVING_ID);
  const { rows, size, measure } = useTileRows(entries, offersDriving, fixedHeight);
  // Rows are keyed by their first status, which needs each id to occur once among the entries. An
  // override of 0 is falsy, so the area then fills its parent as if none were given.
  return (
    <GlobalViewComponent
      onLayout={measure}
      style={[styles.area, fixedHeight ? { height: fixedHeight } : styles.filling]}
    >
      {rows.map((row) => (
        <DriverHosDutyStatusPickerRowComponent
          key={row[0]?.Id}
          {...choice}
          containsSelectedDutyStatus={row.some(({ Id }) => Id === choice.selectedDutyStatusId)}
          dutyStatusEntryOptions={row}
          maxSize={size}
        />
      ))}
    </GlobalViewComponent>
  );
}

/**
 * The minimum height also wins over a smaller override: 50 still gives an area 70 high.
 */
const styles = StyleSheet.create({
  area: { alignSelf: 'stretch', justifyContent: 'center', minHeight: 70, minWidth: 200 },
  filling: { flex: 1 },
});

const { OffDuty, SleeperBerth, WaitingTime, OnDuty, Driving, PersonalConveyance, YardMove } = DutyStatuses;

export const DriverHosDutyStatusPickerComponent = makeDumbComponent<DutyStatusPickerProps>({
  name: 'DriverHosDutyStatusPicker',
  component: DriverHosDutyStatusPicker,
  mocks: {
    dutyStatusEntryOptions: [
      [OffDuty, SleeperBerth, OnDuty, Driving],
      [OffDuty, SleeperBerth, WaitingTime, OnDuty, Driving, PersonalConveyance, YardMove],
    ],
    selectedDutyStatusId: [OnDuty.Id, undefined],
    containerHeightOverride: [175, 400],
    onSelectDutyStatus: [() => {}],
  },
});
