/*
 * Draws a violation as a row with an error icon and, while the day is not submitted, lets a press
 * select or clear it. The selected key is kept in the store; isSelected comes back in as a prop
 * from the parent, so the row itself remembers nothing.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { readableColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import type { DailyLogViolationRow } from '#driver/hos/daily_log/daily_log_section_types.ts';
import { driverSetHosDailyLogSelectedKey } from '#driver/hos/daily_log/driver_hos_daily_log_actions.ts';

/**
 * React keeps the key prop for itself and does not pass it to a component, so it is left out here,
 * and violationKey carries the identity that a press needs.
 */
interface Props extends Omit<DailyLogViolationRow, 'key'>, ThemedProps {
  /**
   * Undefined clears the selection. As there is one setter for a single key, selecting another row
   * replaces the earlier choice.
   */
  readonly selectViolation: (key: string | undefined) => void;
}

/** A violation of the day; until that is certified, a press shows on the chart when it was. */
function DriverHosDailyLogViolationRow({
  violationKey,
  header,
  chartSubmitted,
  isSelected,
  selectViolation,
  testID,
  theme,
}: Props) {
  const { red, blue, gray300 } = readableColors[theme];
  // The handler and the eye icon depend on the same flag, so a row that cannot be pressed shows no
  // icon either. With the key "shift", a press on the unselected row sends "shift" and a press on
  // the selected one sends undefined.
  return (
    <GlobalRowComponent
      header={header}
      leftContent={<GlobalIconComponent color={red} name="error" set="MaterialIcon" size={iconSizes.medium} />}
      onPress={chartSubmitted ? undefined : () => selectViolation(isSelected ? undefined : violationKey)}
      rightIconProps={
        chartSubmitted ? undefined : { name: 'visibility', size: 'medium', color: isSelected ? blue : gray300 }
      }
      testID={testID}
    />
  );
}

export const DriverHosDailyLogViolationRowComponent = makeConnectedComponent({
  name: 'DriverHosDailyLogViolationRow',
  component: withTheme(DriverHosDailyLogViolationRow),
  selectors: {},
  mapDispatchToProps: { selectViolation: driverSetHosDailyLogSelectedKey },
  mocks: {
    violationKey: ['shift'],
    header: ['Shift Driving Limit'],
    chartSubmitted: [false, true],
    isSelected: [false, true],
    testID: ['violation'],
  },
});
