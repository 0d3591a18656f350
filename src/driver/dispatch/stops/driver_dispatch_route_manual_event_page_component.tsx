/*
 * Lets a driver record by hand when he arrived at a stop or departed from it. The time on show is
 * the picked one or else the current time, and a row opens the picker to change it. Both the
 * picker and the submit button send their time through the same check, which either raises an
 * alert or stores the time. Submitting then sends the event and leaves the page. Whether the page
 * is about arriving or departing is held fixed for as long as it shows the same job.
 */
import { useState } from 'react';
import type { BaseAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { globalShowDateTimePicker } from '#alerts/date_time_picker/date_time_picker_actions.ts';
import type { DateTimePickerOptions } from '#alerts/date_time_picker/date_time_picker_types.ts';
import { formatDateTime } from '#core/time/date_time.ts';
import { now } from '#core/time/synced_clock.ts';
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import {
  makeIsOffPage,
  selectDriverDispatchJob,
  selectDriverDispatchJobIsDeparting,
} from '#driver/dispatch/current_route_selectors.ts';
import type { DispatchJob, PickedTimes } from '#driver/dispatch/dispatch_types.ts';
import type { ManualEventRequest } from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import {
  driverDispatchRouteManualEventSubmitted,
  driverDispatchRouteManualEventTimeSet,
} from '#driver/dispatch/driver_dispatch_routes_actions.ts';
import { findPickedTime, findTimeFault } from '#driver/dispatch/stops/manual_event_times.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends ThemedProps, TranslateProps {
  readonly dispatchJob: DispatchJob | undefined;
  /**
   * The live value from the store, which can change while the page is open. The page itself works
   * with the held value from useAsOpened.
   */
  readonly isDeparting: boolean;
  readonly onGoBack: () => void;
  readonly onGlobalShowDateTimePicker: (options: DateTimePickerOptions) => void;
  readonly onDateTimeValueSelected: (times: PickedTimes) => void;
  readonly onSubmitDriverManualEvent: (request: ManualEventRequest) => void;
  readonly enqueueBlockingAlert: (content: BaseAlertContent & { readonly dismissOnPressMask: boolean }) => void;
}

function DriverDispatchRouteManualEventPage({ dispatchJob: job, theme, translate, ...props }: Props) {
  // Everything below must use this value and not props.isDeparting, or the title, the stored field
  // and the event type could disagree.
  const isDeparting = useAsOpened(job?.id, props.isDeparting);
  // Without a picked time this follows the clock of the latest render, so the page can be
  // submitted without opening the picker.
  const shownMs = findPickedTime(job, isDeparting) ?? now();
  // Only a departure has a lower limit, the arrival. For an arrival, or when the arrival time is
  // missing or 0, this is undefined and there is no lower limit.
  const earliestMs = (isDeparting && job?.arrivalTimeMs) || undefined;
  const { blue } = themedColors[theme];

  // The limits steer the picker, but takeTime checks the result again, with the clock as it stands
  // on confirming.
  function openPicker(): void {
    props.onGlobalShowDateTimePicker({
      mode: 'datetime',
      is24Hour: false,
      selectedMs: shownMs,
      minimumDate: earliestMs,
      maximumDate: now(),
      onConfirm: takeTime,
    });
  }

  /** Returns whether the time was accepted. */
  function takeTime(timeMs: number): boolean {
    // With an arrival one hour ago, a departure two hours ago is a fault, and so is one that lies
    // an hour ahead.
    const fault = findTimeFault(timeMs, earliestMs, now());
    // The alert's main button opens the picker again. The refused time is not stored, so the
    // picker starts from the time shown on the page.
    if (fault) {
      props.enqueueBlockingAlert({
        ...fault,
        dismissOnPressMask: true,
        primaryButtonText: { id: 'reusable-label-selectTime' },
        primaryButtonCallback: openPicker,
        cancelButtonText: { id: 'reusable-verb-cancel' },
      });
      return false;
    }
    // Only the field for the held direction is set, so a departure time never lands in the arrival
    // field.
    props.onDateTimeValueSelected(isDeparting ? { manualDepartureTimeMs: timeMs } : { manualArrivalTimeMs: timeMs });
    return true;
  }

  // The time shown is checked and stored even if the driver picked nothing. This has to come
  // before the event, because the request names only the event type and carries no time. A refused
  // time ends the submission here, with the page still open.
  function submit(): void {
    if (!takeTime(shownMs)) return;
    props.onSubmitDriverManualEvent({ eventType: isDeparting ? 'driverCompletion' : 'driverArrival' });
    props.onGoBack();
  }

  return (
    <GlobalPageComponent testID="DriverDispatchRouteManualEventPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={props.onGoBack}
        title={translate(isDeparting ? 'dispatch-verb-manuallyDepart' : 'dispatch-verb-manuallyArrive')}
      />
      <GlobalViewComponent style={flexOne}>
        <GlobalRowComponent
          onPress={openPicker}
          rightIconProps={{ name: 'chevron-right', size: 'medium', color: blue }}
          subheaders={[
            <GlobalTextComponent key="time" fontColor={blue} fontSize="large">
              {formatDateTime(shownMs, 'LLLL')}
            </GlobalTextComponent>,
          ]}
          testID="driver-manualEvent-time"
        />
        <GlobalHorizontalDividerComponent />
      </GlobalViewComponent>
      <GlobalButtonDrawerComponent
        primary={{ label: { id: 'reusable-verb-submit' }, onPress: submit, testID: 'driver-manualEvent-submit' }}
      />
    </GlobalPageComponent>
  );
}

/**
 * The truck may be detected at the stop while the driver's thumb is on its way to "Submit": that must not record a
 * departure.
 */
function useAsOpened(jobId: number | undefined, isDeparting: boolean): boolean {
  // Keeps the direction together with the job it belongs to. Say job 101 opens as an arrival and
  // isDeparting then turns true: the id is unchanged, so the result stays false and submitting
  // sends driverArrival.
  const [opened, setOpened] = useState({ jobId, isDeparting });
  if (opened.jobId === jobId) return opened.isDeparting;
  // Reached only when the id differs, also when it goes from undefined to a loaded job. Setting
  // state while rendering makes React render again at once; the comparison above then matches and
  // stops a loop.
  setOpened({ jobId, isDeparting });
  return isDeparting;
}

/**
 * Picking a time and submitting the event are separate actions, and the page relies on dispatching
 * them in that order.
 */
export const DriverDispatchRouteManualEventPageComponent = makeConnectedComponent({
  name: 'DriverDispatchRouteManualEventPage',
  component: withTranslate(withTheme(DriverDispatchRouteManualEventPage)),
  selectors: { dispatchJob: selectDriverDispatchJob, isDeparting: selectDriverDispatchJobIsDeparting },
  mapDispatchToProps: {
    onGoBack: popNavigationCallback,
    onGlobalShowDateTimePicker: globalShowDateTimePicker,
    onDateTimeValueSelected: driverDispatchRouteManualEventTimeSet,
    onSubmitDriverManualEvent: driverDispatchRouteManualEventSubmitted,
    enqueueBlockingAlert: globalEnqueueBaseBlockingAlert,
  },
  shouldFreezeComponent: makeIsOffPage(KorvaneDriverPaths.dispatchRouteManualEvent),
  mocks: { isDeparting: [false, true] },
});
