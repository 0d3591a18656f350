/*
 * Shows a start and an end date with an arrow between them, and lets the caller's date picker
 * change either. The dates belong to the caller: a confirmed pick goes through `rangeWithStart` or
 * `rangeWithEnd`, the resulting pair goes to `onChangeDates`, and the fields keep drawing the old
 * props until new ones arrive. The only state kept here is whether a field's picker is open, which
 * serves its highlight.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { formatDateTime } from '#core/time/date_time.ts';
import { MILLISECONDS_IN_DAY, MILLISECONDS_IN_WEEK } from '#core/time/time_constants.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import type { GlobalDateRangeInputProps } from '#design_system/choice_inputs/choice_inputs_types.ts';
import { rangeWithEnd, rangeWithStart } from '#design_system/choice_inputs/date_range_rules.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';

type Props = GlobalDateRangeInputProps & ThemedProps;

/** A start and an end, each picked by itself; the other one follows where the range would be no range. */
function GlobalDateRangeInput(props: Props) {
  const { startDateMs, endDateMs, maximumDuration, backgroundColor, theme } = props;
  // Both fields work from the whole range, because a pick on one side may move the other. With a
  // longest duration of 7 days and a range from the 10th to the 15th, picking the 1st as the start
  // would give 14 days, so the range moves as a whole and ends on the 6th.
  const range = { startMs: startDateMs, endMs: endDateMs };
  return (
    <GlobalViewComponent
      style={[styles[theme].container, backgroundColor && { backgroundColor }, props.round && styles[theme].round]}
    >
      <DateField
        {...props}
        dateMs={startDateMs}
        rangeWith={(pickedMs) => rangeWithStart(range, pickedMs, maximumDuration)}
        side="left"
      />
      <GlobalIconComponent
        set="MaterialIcon"
        name="arrow-forward"
        color={themedColors[theme].neutral400}
        size={iconSizes.medium}
      />
      <DateField
        {...props}
        dateMs={endDateMs}
        rangeWith={(pickedMs) => rangeWithEnd(range, pickedMs, maximumDuration)}
        side="right"
      />
    </GlobalViewComponent>
  );
}

interface DateFieldProps extends Props {
  readonly side: 'left' | 'right';
  readonly dateMs: number;
  /**
   * Turns a picked instant into the complete new range, so that the field itself need not know
   * which end it edits.
   */
  readonly rangeWith: (pickedMs: number) => TimeRange;
}

function DateField(props: DateFieldProps) {
  // One instant can fall on different days in different time zones, so the picker and the
  // displayed text are given the same `timezone`.
  const { side, dateMs, timezone, datetimeFormat = 'll', theme } = props;
  // Each field has a flag of its own, so opening the picker for the start leaves the end unmarked.
  const [isPickerOpen, setIsPickerOpen] = useState(false);

  const openPicker = () => {
    setIsPickerOpen(true);
    // The picker is not drawn here. Whoever opens it has to answer through `onConfirm` or
    // `onCancel`, since nothing else in this field clears the highlight.
    props.openDatePicker({
      minimumDate: props.minimumDate,
      maximumDate: props.maximumDate,
      selectedMs: dateMs,
      mode: 'date',
      timezone,
      onConfirm: (pickedMs) => {
        setIsPickerOpen(false);
        // Both ends are reported even if only one was picked. Without `onChangeDates`, a confirmed
        // pick only clears the highlight.
        const { startMs, endMs } = props.rangeWith(pickedMs);
        props.onChangeDates?.(startMs, endMs);
      },
      onCancel: () => setIsPickerOpen(false),
    });
  };

  return (
    <GlobalViewComponent style={styles[theme].section}>
      <GlobalTouchableComponent
        onPress={openPicker}
        style={[styles[theme].date, isPickerOpen && styles[theme].openDate]}
        testID={`driver-date-range-input-${side}`}
        useHighlight
      >
        <GlobalTextComponent
          dangerouslyInjectUntranslatedText={formatDateTime(dateMs, datetimeFormat, timezone)}
          fontColor={isPickerOpen ? themedColors[theme].blue500 : undefined}
          fontSize="regular"
          fontWeight="medium"
          testID={`global-date-range-input-${side}-text`}
        />
      </GlobalTouchableComponent>
    </GlobalViewComponent>
  );
}

/**
 * `section` gives both fields an equal share of the width, which keeps the arrow in the middle.
 * `round` follows `container` in the style list, so its radius replaces the medium one.
 */
const styles = createThemedObject((colors) =>
  StyleSheet.create({
    container: {
      alignItems: 'center',
      borderColor: colors.neutral300,
      borderRadius: borderRadii.medium,
      borderWidth: borderWidths.small,
      flexDirection: 'row',
      paddingVertical: distances.xs,
    },
    round: { borderRadius: borderRadii.round },
    section: { alignItems: 'center', flex: 1 },
    date: { borderRadius: borderRadii.small, paddingHorizontal: distances.xs, paddingVertical: distances.xxs },
    openDate: { backgroundColor: colors.blue100 },
  }),
);

/**
 * Months count from 0 in `Date.UTC`, so 5 is June. Noon keeps the sample on the same day in
 * London, which is an hour ahead of UTC then.
 */
const sampleStartMs = Date.UTC(2024, 5, 1, 12);

/**
 * The sample bounds leave a week free before the start and a week after the end.
 */
export const GlobalDateRangeInputComponent = makeDumbComponent<GlobalDateRangeInputProps>({
  name: 'GlobalDateRangeInput',
  component: withTheme(GlobalDateRangeInput),
  mocks: {
    startDateMs: [sampleStartMs],
    endDateMs: [sampleStartMs + MILLISECONDS_IN_WEEK],
    openDatePicker: [() => {}],
    onChangeDates: [() => {}],
    minimumDate: [undefined, sampleStartMs - MILLISECONDS_IN_WEEK],
    maximumDate: [undefined, sampleStartMs + 2 * MILLISECONDS_IN_WEEK],
    maximumDuration: [undefined, MILLISECONDS_IN_DAY],
    timezone: ['Europe/London'],
    datetimeFormat: [undefined, 'l'],
    backgroundColor: [undefined, 'lightblue'],
    round: [false, true],
  },
});
