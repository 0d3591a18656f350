import { useState } from 'react';
import { globalHideDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import {
  selectGlobalModalDateTimePickerCustomTitleContainerIosCopy,
  selectGlobalModalDateTimePickerCustomTitleContainerIosTitle,
  selectGlobalModalDateTimePickerIs24Hours,
  selectGlobalModalDateTimePickerIsVisible,
  selectGlobalModalDateTimePickerMaximumDate,
  selectGlobalModalDateTimePickerMinimumDate,
  selectGlobalModalDateTimePickerMode,
  selectGlobalModalDateTimePickerOnCancel,
  selectGlobalModalDateTimePickerOnConfirm,
  selectGlobalModalDateTimePickerSelectedMs,
  selectGlobalModalDateTimePickerTimezone,
  selectGlobalModalDateTimePickerTitleIos,
} from '#alerts/date_time_picker/date_time_picker_selectors.ts';
import type { GlobalModalDateTimePickerState } from '#alerts/date_time_picker/date_time_picker_state.ts';
import { wallClockAt } from '#core/time/date_time.ts';
import { deviceNow } from '#core/time/synced_clock.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { wallClockInstantMs } from '#core/time/wall_clock_instants.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectGlobalDeviceAppearance } from '#design_system/themes/theme_selectors.ts';
import type { PickedTime } from '#device/input/date_time_picker.tsx';
import { ModalDateTimePicker } from '#device/input/date_time_picker.tsx';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends GlobalModalDateTimePickerState, TranslateProps {
  readonly appearance: 'light' | 'dark' | null;
  readonly dismissDatePicker: () => void;
}

const plainTitles = { date: 'reusable-noun-date', time: 'reusable-noun-time', datetime: 'reusable-label-dateTime' };

function GlobalModalDateTimePicker(props: Props) {
  // Another show action while the picker is open is another picker.
  return (
    props.isVisible && <OpenPicker key={JSON.stringify([props.mode, props.selectedMs, props.timezone])} {...props} />
  );
}

/** Shows the wall clock of the picker's zone, whatever zone the phone is set to, and gives back the instant it means. */
function OpenPicker(props: Props) {
  const {
    mode = 'date',
    timezone,
    minimumDate,
    maximumDate,
    onConfirm,
    onCancel,
    dismissDatePicker,
    translate,
  } = props;
  const keepWithinLimits = (ms: number) => Math.max(minimumDate ?? -Infinity, Math.min(maximumDate ?? Infinity, ms));
  const [initialMs] = useState(() =>
    keepWithinLimits(typeof props.selectedMs === 'number' ? props.selectedMs : deviceNow()),
  );
  const [pickedMs, setPickedMs] = useState(initialMs);
  // Another day keeps the time of day to the millisecond, or the last one of a range would end a minute early.
  const secondsMs = mode === 'date' ? initialMs - floorMinutes(initialMs) : 0;
  const pick = (time: PickedTime) =>
    setPickedMs(keepWithinLimits(wallClockInstantMs(time, timezone, initialMs) + secondsMs));
  const titleLines = [props.customTitleContainerIosTitle, props.customTitleContainerIosCopy];
  return (
    <ModalDateTimePicker
      cancelText={translate('reusable-verb-cancel')}
      confirmText={translate('reusable-interjection-okAllCaps')}
      fieldNames={{
        date: translate('reusable-noun-date'),
        hour: translate('reusable-noun-hour'),
        minute: translate('reusable-noun-minute'),
        half: translate('reusable-label-amOrPm'),
      }}
      firstDay={minimumDate === undefined ? undefined : wallClockAt(minimumDate, timezone)}
      is24Hour={props.is24Hour}
      isDarkModeEnabled={props.appearance === 'dark'}
      lastDay={maximumDate === undefined ? undefined : wallClockAt(maximumDate, timezone)}
      mode={mode}
      onCancel={() => {
        onCancel?.();
        dismissDatePicker();
      }}
      onChange={pick}
      onConfirm={() => {
        onConfirm?.(pickedMs);
        dismissDatePicker();
      }}
      testID="global-modal-date-time-picker"
      title={props.headerTextIos || translate(plainTitles[mode])}
      titleLinesIos={titleLines.filter((line) => line !== undefined)}
      value={wallClockAt(pickedMs, timezone)}
    />
  );
}

export const GlobalModalDateTimePickerComponent = makeConnectedComponent({
  name: 'GlobalModalDateTimePicker',
  component: withTranslate(GlobalModalDateTimePicker),
  selectors: {
    isVisible: selectGlobalModalDateTimePickerIsVisible,
    onConfirm: selectGlobalModalDateTimePickerOnConfirm,
    onCancel: selectGlobalModalDateTimePickerOnCancel,
    selectedMs: selectGlobalModalDateTimePickerSelectedMs,
    mode: selectGlobalModalDateTimePickerMode,
    headerTextIos: selectGlobalModalDateTimePickerTitleIos,
    customTitleContainerIosTitle: selectGlobalModalDateTimePickerCustomTitleContainerIosTitle,
    customTitleContainerIosCopy: selectGlobalModalDateTimePickerCustomTitleContainerIosCopy,
    maximumDate: selectGlobalModalDateTimePickerMaximumDate,
    minimumDate: selectGlobalModalDateTimePickerMinimumDate,
    is24Hour: selectGlobalModalDateTimePickerIs24Hours,
    timezone: selectGlobalModalDateTimePickerTimezone,
    appearance: selectGlobalDeviceAppearance,
  },
  mapDispatchToProps: { dismissDatePicker: globalHideDateTimePicker },
  mocks: {
    isVisible: [true, false],
    mode: ['datetime', 'date', 'time'],
    selectedMs: [1_718_011_800_000],
    timezone: ['America/Chicago', 'Europe/Berlin'],
    is24Hour: [false, true],
    appearance: ['light', 'dark'],
  },
});
