import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import type { TimeRange } from '#core/time/time_ranges.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { localizedRange } from '#localization/date_ranges.ts';
import { mockActivityRange } from '#workforce_video/activity/activity_mocks_constants.ts';
import { withTimeOfDay } from '#workforce_video/activity/activity_ranges.ts';
import { WorkforceVideoTimeRangePillComponent } from '#workforce_video/activity/filters/time_range_pill_component.tsx';

interface Props {
  readonly selected: TimeRange;
  readonly onConfirm: (range: TimeRange) => void;
  readonly enqueueAlert: (alert: Parameters<typeof globalEnqueueBigButtonBlockingAlert>[0]) => void;
  readonly showPicker: (options: DateTimePickerOptions) => void;
}

/** The time of day is edited in an alert, which comes back after each of its two pickers. */
function WorkforceVideoTimeRangePillAlert({ selected, onConfirm, enqueueAlert, showPicker }: Props) {
  function showAlert(range: TimeRange): void {
    const pick = (end: keyof TimeRange, options: DateTimePickerOptions) =>
      showPicker({
        ...options,
        selectedMs: range[end],
        mode: 'time',
        onConfirm(pickedMs) {
          const changed = withTimeOfDay(range, end, pickedMs);
          onConfirm(changed);
          showAlert(changed);
        },
      });
    enqueueAlert({
      title: 'Time range',
      subtitle: localizedRange(range.startMs, range.endMs, 'LT'),
      dismissOnPressMask: true,
      buttons: [
        {
          label: `From ${formatDateTime(range.startMs, 'LT')}`,
          style: 'small',
          onPress: () => pick('startMs', { customTitleContainerIosTitle: 'Start of time range' }),
        },
        {
          label: `To ${formatDateTime(range.endMs, 'LT')}`,
          style: 'small',
          onPress: () =>
            pick('endMs', { customTitleContainerIosCopy: 'End of time range', onCancel: () => showAlert(range) }),
        },
        { label: 'Ok', style: 'small', color: 'primary' },
      ],
    });
  }
  return <WorkforceVideoTimeRangePillComponent onPress={() => showAlert(selected)} selected={selected} />;
}

export const WorkforceVideoTimeRangePillAlertComponent = makeConnectedComponent({
  name: 'WorkforceVideoTimeRangePillAlert',
  component: WorkforceVideoTimeRangePillAlert,
  selectors: {},
  mapDispatchToProps: { enqueueAlert: globalEnqueueBigButtonBlockingAlert, showPicker: globalShowDateTimePicker },
  mocks: { selected: [mockActivityRange], onConfirm: [() => {}] },
});
