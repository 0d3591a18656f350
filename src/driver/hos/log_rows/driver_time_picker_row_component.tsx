/*
 * Shows a labelled form row with a chosen time, or with no time while the form value is unset, and
 * a divider under it. It does not open or hold a picker: a press calls the caller's callback, and
 * the new time comes back through `timeMs`.
 */
import { formatDateTime } from '#core/time/date_time.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { useLatestCallback } from '#design_system/primitives/latest_callback.ts';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { sampleDay, sampleHour } from '#driver/hos/mocks/mock_log_day.ts';
import { ChevronProps } from '#driver/input_pages/global_input_row_component.tsx';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';

interface DriverTimePickerRowProps {
  /** Already translated. */
  readonly header: string;
  /**
   * `cleanFormValue` marks a time that is not chosen yet; the row then has no subheader.
   */
  readonly timeMs: number | CleanFormValue;
  /** The phone's own when absent. */
  readonly timezone?: string | undefined;
  /**
   * Gets no time, because the page knows which of its rows was pressed.
   */
  readonly onPressChangeTimeMs: () => void;
  readonly accessibilityLabel?: string | undefined;
  readonly testID?: string | undefined;
}

/** A time of the selected day that a form needs; a press opens the page's picker. */
function DriverTimePickerRow({
  timeMs,
  timezone,
  onPressChangeTimeMs,
  theme,
  ...row
}: DriverTimePickerRowProps & ThemedProps) {
  // The header and the ids travel in `row`; `isRequired` is set after that spread, so callers
  // cannot turn it off.
  const onPress = useLatestCallback(onPressChangeTimeMs);
  return (
    <>
      <GlobalRowComponent
        {...row}
        isRequired
        onPress={onPress}
        rightIconProps={ChevronProps[theme]}
        subheaders={timeMs === cleanFormValue ? undefined : [formatDateTime(timeMs, 'LT', timezone)]}
      />
      <GlobalHorizontalDividerComponent />
    </>
  );
}

/**
 * The two sample zones show one instant as different local times.
 */
export const DriverTimePickerRowComponent = makeDumbComponent<DriverTimePickerRowProps>({
  name: 'DriverTimePickerRow',
  component: withTheme(DriverTimePickerRow),
  mocks: {
    header: ['Start time'],
    timeMs: [sampleHour(9.5), cleanFormValue],
    timezone: [sampleDay.timezone, 'America/New_York'],
    onPressChangeTimeMs: [() => {}],
  },
});
