import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { datePattern, formatDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { floorMinutes } from '#core/time/time_arithmetic.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { RequestSetting } from '#fleet/video_retrieval/request/request_setting.tsx';
import { selectFleetVideoRetrievalRequestTime } from '#fleet/video_retrieval/request/retrieval_request_selectors.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import type { CleanFormValue } from '#frame/forms/forms_constants.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';

interface Props extends Pick<TranslateProps, 'translate'> {
  readonly time: number | CleanFormValue;
  readonly onOpenPicker: (options: DateTimePickerOptions) => void;
  readonly onChange: (timeMs: number) => void;
}

function FleetSafetyVideoRetrievalRequestTimeSetting({ time, onOpenPicker, onChange, translate }: Props) {
  const timeMs = time === cleanFormValue ? 0 : time;
  const openPicker = () =>
    onOpenPicker({
      mode: 'datetime',
      is24Hour: false,
      headerTextIos: translate('reusable-label-videoStart'),
      selectedMs: timeMs || now(),
      onConfirm: (pickedMs) => onChange(floorMinutes(pickedMs)),
    });
  return (
    <RequestSetting
      onPress={openPicker}
      testID="fleet-video-retrieval-time-setting"
      text={timeMs ? formatDateTime(timeMs, `${datePattern('moment')} `) : translate('reusable-label-dateTime')}
    />
  );
}

export const FleetSafetyVideoRetrievalRequestTimeSettingComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalRequestTimeSetting',
  component: withTranslate(FleetSafetyVideoRetrievalRequestTimeSetting),
  selectors: { time: selectFleetVideoRetrievalRequestTime },
  mapDispatchToProps: {
    onOpenPicker: globalShowDateTimePicker,
    onChange: (value: number) => globalChangeField({ field: 'videoRetrievalRequest.time', value }),
  },
  mocks: { time: [Date.UTC(2024, 5, 3, 16, 42), cleanFormValue] },
});
