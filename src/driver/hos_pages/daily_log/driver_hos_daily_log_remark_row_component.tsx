/*
 * Draws one row of a day's remarks in one of two forms: a remark with its time and a delete
 * button, or a button that leads to the page for adding one. The parent decides by passing a
 * remark or leaving it out, while the driver and the timezone come from the store. Nothing is
 * changed locally: deleting and adding are both dispatched as actions.
 */
import { StyleSheet } from 'react-native';
import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { driverOnPressDeleteRemark } from '#driver/hos/chart_changes/chart_change_actions.ts';
import { selectDriverHosTimezoneForSelectedChartDate } from '#driver/hos/days/chart_date_selectors.ts';
import type { HosChartRemark } from '#driver/hos/days/hos_chart_types.ts';
import { textButtonHitSlop } from '#driver/hos/log_rows/log_row_controls.tsx';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { getDriverId1 } from '#mocks/mock_identities_constants.ts';
import { navigateToDriverHosAddRemarkPage } from '#navigation/navigate_to_driver_actions.ts';

interface Props extends ThemedProps {
  /** Without one the row is the button that adds one. */
  readonly remark?: HosChartRemark | undefined;
  /**
   * Needed for deletion, which identifies a remark by driver and remark id together. It is
   * undefined when the store has no current driver.
   */
  readonly driverId: number | undefined;
  /**
   * The timezone of the selected chart's date, so the time is read in the zone of that log and not
   * necessarily in that of the phone.
   */
  readonly timezone: string | undefined;
  /**
   * Takes one object with both ids. The row supplies them, so a caller cannot mix up the order of
   * two plain numbers.
   */
  readonly onPressDelete: (remark: { readonly driverId: number; readonly remarkId: number }) => void;
  readonly onPressAdd: () => void;
}

function DriverHosDailyLogRemarkRow({ remark, driverId, timezone, onPressDelete, onPressAdd, theme }: Props) {
  // Both are needed for the remark form, since its delete button has to send the driver's id. If
  // either is missing the add button is drawn, even when a remark was passed. The id is compared
  // with undefined and not tested for truthiness, so an id of 0 would still count as a driver.
  if (!remark || driverId === undefined) {
    return (
      <GlobalViewComponent style={styles.add}>
        <GlobalButtonComponent
          IconLeft={<GlobalIconComponent name="add" set="MaterialIcon" />}
          label={{ id: 'hos-prompt-addRemark' }}
          onPress={onPressAdd}
          style="small"
          testID="driver-hos-daily-log-add-remark-button"
        />
      </GlobalViewComponent>
    );
  }
  // From here on TypeScript knows that remark and driverId are both defined, which is why the
  // delete handler can use them without another check. The extra hit area matters because the
  // target is only a short word.
  return (
    <GlobalRowComponent
      header={remark.notes}
      rightContent={
        <GlobalTouchableComponent
          hitSlop={textButtonHitSlop}
          onPress={() => onPressDelete({ driverId, remarkId: remark.id })}
          testID="driver-hos-daily-log-delete-remark-button"
        >
          <GlobalTextComponent fontColor={themedColors[theme].blue} fontSize="regular" id="reusable-noun-delete" />
        </GlobalTouchableComponent>
      }
      subheaders={[formatDateTime(remark.timeMs, 'LT', timezone)]}
      testID="driver-hos-daily-log-remark-row"
    />
  );
}

/**
 * Aligning to the start keeps the button as wide as its content instead of stretching it across
 * the row.
 */
const styles = StyleSheet.create({
  add: { alignItems: 'flex-start', paddingHorizontal: distances.xl, paddingVertical: distances.regular },
});

/**
 * No selector supplies the remark: it stays a prop for the parent to pass, once per remark and
 * once without for the add button.
 */
export const DriverHosDailyLogRemarkRowComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogRemarkRow',
  component: withTheme(DriverHosDailyLogRemarkRow),
  selectors: { driverId: selectDriverCurrentDriverId, timezone: selectDriverHosTimezoneForSelectedChartDate },
  mapDispatchToProps: {
    onPressDelete: driverOnPressDeleteRemark,
    // Wrapped so that the arguments of the press do not end up as arguments of the navigation
    // action.
    onPressAdd: () => navigateToDriverHosAddRemarkPage(),
  },
  mocks: {
    remark: [{ id: 1, timeMs: sampleHour(9), notes: 'Fuel stop' }, undefined],
    driverId: [getDriverId1()],
    timezone: [sampleDay.timezone],
  },
});
