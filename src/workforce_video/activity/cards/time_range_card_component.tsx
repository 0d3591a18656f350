/*
 * Lets the user set the start and end time of the range whose events are shown. The card copies
 * the shown range on mount and draws each end as a button that opens the time picker. A confirmed
 * pick goes through withTimeOfDay and replaces the copy, so the button shows the new time at once.
 * Only "Show events" stores the range, after which the card closes.
 */
import { useState } from 'react';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { BLACK, WHITE } from '#design_system/tokens/palette_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { closeActivityFilterCard, workforceVideoSetActivityRange } from '#workforce_video/activity/activity_actions.ts';
import { mockActivityRange } from '#workforce_video/activity/activity_mocks_constants.ts';
import { withTimeOfDay } from '#workforce_video/activity/activity_ranges.ts';
import {
  selectWorkforceVideoActivityRangeDefault,
  selectWorkforceVideoActivityShownRange,
} from '#workforce_video/activity/activity_selectors.ts';
import {
  WorkforceVideoActivityFilterCardContentComponent,
  WorkforceVideoActivityFilterCardFooterComponent,
  WorkforceVideoActivityFilterCardHeaderComponent,
} from '#workforce_video/activity/cards/filter_card_components.tsx';
import {
  CARD_ICON_DIAMETER,
  workforceVideoFilterCardStyles,
} from '#workforce_video/activity/cards/filter_card_styles_constants.ts';
import { IconDisc } from '#workforce_video/activity/event_type_badge.tsx';

interface Props extends ThemedProps {
  readonly shownRange: TimeRange;
  /**
   * What Clear goes back to. It can differ from the range the card was opened with, so Clear is
   * not an undo of the edits.
   */
  readonly defaultRange: TimeRange;
  readonly storeRange: (range: TimeRange) => void;
  readonly showPicker: (options: DateTimePickerOptions) => void;
  readonly close: () => void;
}

function TimeRangeCard({ shownRange, defaultRange, storeRange, showPicker, close, theme }: Props) {
  // Read from the prop only on mount, so a range that changes in the store meanwhile does not
  // overwrite a time the user has just picked.
  const [range, setRange] = useState(shownRange);
  const styles = workforceVideoFilterCardStyles[theme];

  // Serves both ends, with the key of TimeRange deciding which one is read and replaced. It is
  // called as a function and not used as a component, since a component declared in here would be
  // remounted on each render.
  function renderTime(end: keyof TimeRange, title: string, testID: string) {
    // Opens the picker on the time now shown for this end, taken from the copy and not from the
    // store, so a second pick starts from the first.
    const pick = () =>
      showPicker({
        selectedMs: range[end],
        mode: 'time',
        customTitleContainerIosTitle: title,
        // The helper gets the whole range along with the end and the picked moment, and what it
        // returns replaces both ends of the copy. The picker's value is not put into the range
        // directly, because in this mode the user has chosen a time and no date.
        onConfirm: (pickedMs) => setRange(withTimeOfDay(range, end, pickedMs)),
      });
    // The button shows only the time, although the value behind it is a full timestamp in
    // milliseconds that also carries the date.
    return (
      <GlobalTouchableComponent onPress={pick} style={styles.time} testID={testID}>
        <GlobalTextComponent fontSize="large">{formatDateTime(range[end], 'LT')}</GlobalTextComponent>
      </GlobalTouchableComponent>
    );
  }

  return (
    <>
      <WorkforceVideoActivityFilterCardHeaderComponent
        icon={
          <IconDisc color={BLACK} diameter={CARD_ICON_DIAMETER}>
            <GlobalIconComponent color={WHITE} name="access-time" set="MaterialIcon" size={iconSizes.medium} />
          </IconDisc>
        }
        onPressClearButton={() => setRange(defaultRange)}
        title="Time of Day"
      />
      <WorkforceVideoActivityFilterCardContentComponent>
        <GlobalViewComponent style={styles.times}>
          {renderTime('startMs', 'Start of time range', 'activity-time-start')}
          <GlobalTextComponent>-</GlobalTextComponent>
          {renderTime('endMs', 'End of time range', 'activity-time-end')}
        </GlobalViewComponent>
      </WorkforceVideoActivityFilterCardContentComponent>
      <WorkforceVideoActivityFilterCardFooterComponent
        onPressShowEventsButton={() => {
          // Stores the range even if it was not edited, so pressing the button on an untouched
          // card makes the shown range the stored one.
          storeRange(range);
          close();
        }}
      />
    </>
  );
}

/**
 * The picker is opened by an action like the others, so the card needs no picker of its own and
 * only hands over its options and the confirm callback.
 */
export const WorkforceVideoActivityFilterCardTimeRangeComponent = makeConnectedComponent({
  name: 'WorkforceVideoActivityFilterCardTimeRange',
  component: withTheme(TimeRangeCard),
  selectors: {
    shownRange: selectWorkforceVideoActivityShownRange,
    defaultRange: selectWorkforceVideoActivityRangeDefault,
  },
  mapDispatchToProps: {
    storeRange: workforceVideoSetActivityRange,
    showPicker: globalShowDateTimePicker,
    close: closeActivityFilterCard,
  },
  mocks: { shownRange: [mockActivityRange], defaultRange: [mockActivityRange] },
});
