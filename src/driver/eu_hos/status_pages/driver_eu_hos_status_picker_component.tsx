/*
 * Lays the duty statuses out as a grid of square tiles and passes taps up to the parent.
 * useTileRows splits the entries into rows and gives one tile size, based on the area's measured
 * layout or a fixed height. Each row then draws its buttons and marks the selected one. Rows are
 * memoised with a comparison of their own, isSameTileRow, so what they are passed and what that
 * function compares have to stay in step.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import type { EuDutyStatusEntry } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuDutyStatuses, euHosDutyStatusEntries } from '#driver/eu_hos/eu_duty_status_constants.ts';
import { EuHosStatusType } from '#driver/eu_hos/eu_hos_constants.ts';
import { DriverEuHosStatusButtonComponent } from '#driver/eu_hos/status_pages/driver_eu_hos_status_button_component.tsx';
import { isSameTileRow, useTileRows } from '#driver/hos_pages/duty_status/tile_rows.tsx';

interface ChoiceProps {
  readonly dutyStatusEntryOptions: readonly EuDutyStatusEntry[];
  /**
   * Undefined, or an id that isn't among the options, leaves all tiles unmarked.
   */
  readonly selectedDutyStatusId: number | undefined;
  readonly onSelectDutyStatus: (id: number) => void;
}

interface PickerProps extends ChoiceProps {
  /** In place of the height that the page leaves. */
  readonly containerHeightOverride?: number | undefined;
}

interface RowProps extends ChoiceProps {
  /**
   * Used as the tiles' exact side, the same for each row.
   */
  readonly maxSize: number;
  /**
   * The row doesn't read this when it draws. It is there for isSameTileRow, which gets the old and
   * new props.
   */
  readonly containsSelectedDutyStatus: boolean;
}

/** The EU statuses as square tiles, as large as there is room for. */
function DriverEuHosStatusPicker(props: PickerProps & ThemedProps) {
  // Another number of tiles needs another grid.
  return <Tiles key={props.dutyStatusEntryOptions.length} {...props} />;
}

/**
 * Mounted under a key made of the number of entries, so going from five tiles to four starts the
 * hook's state afresh. Once the height, entries and theme are taken out, choice holds the selected
 * id and the callback, which go to each row unchanged.
 */
function Tiles({
  containerHeightOverride: fixedHeight,
  dutyStatusEntryOptions: entries,
  theme,
  ...choice
}: PickerProps & ThemedProps) {
  // includes compares by reference, so Driving is found only if the options hold the very object
  // from EuDutyStatuses and not a copy. A fixed height of 0 counts as none in the style below, and
  // the area then fills the space left.
  const { rows, size, measure } = useTileRows(entries, entries.includes(EuDutyStatuses.Driving), fixedHeight);
  return (
    <GlobalViewComponent
      onLayout={measure}
      style={[
        styles.area,
        { backgroundColor: themedColors[theme].gray100 },
        fixedHeight ? { height: fixedHeight } : styles.filling,
      ]}
    >
      {rows.map((row) => (
        <DriverEuHosStatusPickerRowComponent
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
 * The id is compared here tile by tile, so moving the choice within a row redraws the two tiles
 * concerned while the others can keep their last output.
 */
function DriverEuHosStatusPickerRow({
  dutyStatusEntryOptions,
  selectedDutyStatusId,
  onSelectDutyStatus,
  maxSize,
}: RowProps) {
  return (
    <GlobalViewComponent style={styles.row}>
      {dutyStatusEntryOptions.map((entry) => (
        <DriverEuHosStatusButtonComponent
          key={entry.Id}
          dutyStatusEntry={entry}
          isPressed={entry.Id === selectedDutyStatusId}
          onPress={onSelectDutyStatus}
          size={maxSize}
        />
      ))}
    </GlobalViewComponent>
  );
}

/**
 * The minimum height and width keep the area from collapsing in a tight page. filling applies when
 * no height is fixed.
 */
const styles = StyleSheet.create({
  area: { justifyContent: 'center', minHeight: 70, minWidth: 200 },
  filling: { flex: 1 },
  row: { flexDirection: 'row', justifyContent: 'center' },
});

/**
 * Shared by the row and the whole picker. The undefined id shows the state with no tile marked.
 */
const choiceMocks = {
  dutyStatusEntryOptions: [euHosDutyStatusEntries],
  selectedDutyStatusId: [EuHosStatusType.WORKING, undefined],
  onSelectDutyStatus: [() => {}],
};

/**
 * isSameTileRow replaces memo's usual check of each prop. A prop added to the row has to be
 * considered there too, or a row may keep showing an old value.
 */
export const DriverEuHosStatusPickerRowComponent = makeDumbComponent<RowProps>({
  name: 'DriverEuHosStatusPickerRow',
  component: memo(DriverEuHosStatusPickerRow, isSameTileRow),
  mocks: { ...choiceMocks, containsSelectedDutyStatus: [true], maxSize: [70] },
});

/**
 * This one isn't memoised and renders with its parent; the saving is made at the level of the
 * rows.
 */
export const DriverEuHosStatusPickerComponent = makeDumbComponent<PickerProps>({
  name: 'DriverEuHosStatusPicker',
  component: withTheme(DriverEuHosStatusPicker),
  mocks: { ...choiceMocks, containerHeightOverride: [400, 175] },
});
