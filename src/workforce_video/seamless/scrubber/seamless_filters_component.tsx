/*
 * Shows the day of the playhead and offers two ways to leave it, both of which end in a seek to a
 * time in milliseconds. A tap opens the date picker, and the seek follows only when a day is
 * confirmed there. A long press seeks at once. Nothing is kept here: the day shown comes from the
 * store's playhead, so the label changes only when that does.
 */
import { StyleSheet } from 'react-native';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { addCalendarDays, formatDateTime } from '#core/time/date_time.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import { distances, heights, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { selectGlobalStartOfCurrentDayMs } from '#frame/clocks/heartbeat_selectors.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { applyTimeOfDayOffset } from '#workforce_video/streams/day_times.ts';
import { workforceVideoSeamlessSeekToTimeMs } from '#workforce_video/streams/seamless/seamless_actions.ts';
import { selectWorkforceVideoSeamlessPlayheadTimeMs } from '#workforce_video/streams/seamless/seamless_selectors.ts';

interface Props {
  readonly playheadMs: number;
  /**
   * Goes to the picker as its latest date, so today can still be picked and no later day can.
   */
  readonly startOfTodayMs: number;
  readonly seek: (timeMs: number) => void;
  readonly showPicker: (options: DateTimePickerOptions) => void;
}

/** The playhead's day. A tap leads to the same time on another, a long press to the day before. */
function WorkforceVideoSeamlessFilters({ playheadMs, startOfTodayMs, seek, showPicker }: Props) {
  const pickDay = () =>
    showPicker({
      mode: 'date',
      selectedMs: playheadMs,
      maximumDate: startOfTodayMs,
      // The picker gives a day, the playhead gives the time within it: at 14:30, picking the 3rd
      // seeks to 14:30 on the 3rd. The playhead is the one from the render in which the tap came,
      // so playback that goes on behind the open picker doesn't shift the result.
      onConfirm: (dayMs) => seek(applyTimeOfDayOffset(dayMs, playheadMs)),
    });
  return (
    <GlobalTouchableComponent
      onLongPress={() => seek(addCalendarDays(playheadMs, -1))}
      onPress={pickDay}
      style={styles.date}
      testID="seamless-date"
    >
      <GlobalTextComponent fontColor={WHITE} fontWeight="bold">
        {formatDateTime(playheadMs, 'll')}
      </GlobalTextComponent>
      <GlobalIconComponent color={WHITE} name="expand-more" set="MaterialIcon" size={iconSizes.medium} />
    </GlobalTouchableComponent>
  );
}

/**
 * Aligned to the start, the touchable is only as wide as its text and icon, so taps beside them
 * don't open the picker.
 */
const styles = StyleSheet.create({
  date: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    flexDirection: 'row',
    gap: distances.xxs,
    height: heights.medium,
    paddingHorizontal: distances.large,
  },
});

export const WorkforceVideoSeamlessFiltersComponent = makeConnectedComponent({
  name: 'WorkforceVideoSeamlessFilters',
  component: WorkforceVideoSeamlessFilters,
  selectors: {
    playheadMs: selectWorkforceVideoSeamlessPlayheadTimeMs,
    startOfTodayMs: selectGlobalStartOfCurrentDayMs,
  },
  mapDispatchToProps: { seek: workforceVideoSeamlessSeekToTimeMs, showPicker: globalShowDateTimePicker },
  mocks: { playheadMs: [jan_2_2019_12pm_Utc], startOfTodayMs: [jan_2_2019_12pm_Utc] },
});
