/*
 * Lets the driver choose a PIN before handing the device over, or go on to the report without one.
 * The digits stay in local state until the lock button is pressed. That press stores the PIN, puts
 * the keyboard away and raises an alert, whose button then opens the report. Both ways forward
 * need today's date and do nothing without it.
 */
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { globalEnqueueBigButtonBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { CivilDate } from '#core/time/civil_date.ts';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { screenKeyboard } from '#device/input/keyboard.ts';
import { selectDriverHosTodayChartCivilDate } from '#driver/hos/days/chart_date_selectors.ts';
import {
  driverNavToHosDotInspectionPageDate,
  driverSelectTransferButton,
} from '#driver/hos/days/log_date_nav_bar_actions.ts';
import {
  DriverHosDotInspectionLockScreenPinComponent,
  usePinEntry,
} from '#driver/roadside_inspection/lock/driver_hos_dot_inspection_lock_screen_pin_component.tsx';
import type { LockPageActions } from '#driver/roadside_inspection/lock/lock_page.tsx';
import { LockPage, LockPageLink } from '#driver/roadside_inspection/lock/lock_page.tsx';
import { driverHosRoadsideInspectionLockScreenSetPin } from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import { LOCK_SCREEN_PIN_LENGTH } from '#driver/roadside_inspection/lock/lock_screen_state.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends LockPageActions, ThemedProps {
  /** Unknown without the driver's time zone. */
  readonly today: CivilDate | undefined;
  readonly setPin: (pin: string) => void;
  readonly openReport: (date: CivilDate) => void;
  /**
   * The type is read off the action creator's first parameter, so a change to the alert's shape is
   * checked here too.
   */
  readonly showAlert: (alert: Parameters<typeof globalEnqueueBigButtonBlockingAlert>[0]) => void;
}

function DriverHosDotInspectionLockScreenSetPage({ today, openReport, theme, ...props }: Props) {
  const [pin, changePin] = usePinEntry();
  const input = useRef<TextInput>(null);
  const clear = () => {
    // Emptying the text also swaps the clear link for the button that continues without a lock.
    // The focus call below lets the driver type another PIN at once.
    changePin('');
    input.current?.focus();
  };
  const lock = () => {
    // Checked before anything is stored. Otherwise the report would be locked with no date for the
    // alert's button to open it on.
    if (!today) return;
    props.setPin(pin);
    screenKeyboard.current.dismiss();
    // While this alert is in the queue, `handOver` keeps the present page among those that may
    // show within the lock. Any passesLockAs value also spares an alert when a sign-out drops the
    // ones behind the lock.
    props.showAlert({
      passesLockAs: 'handOver',
      dismissOnPressMask: false,
      title: { id: 'roadside-label-readyForInspection' },
      subtitle: { id: 'roadside-label-readyForInspectionDetail' },
      iconProps: { name: 'verified-user', size: 'xxl', color: themedColors[theme].green },
      textAlign: 'center',
      buttons: [
        {
          label: { id: 'reusable-interjection-okAllCaps' },
          color: 'primary',
          // Uses the date from the moment of locking, not of this press. If the driver locks just
          // before midnight and presses OK just after, the report opens on the day that has ended.
          onPress: () => openReport(today),
          testID: 'roadside-ready-ok',
        },
      ],
    });
  };
  // The lock button is always there but disabled until the PIN is complete. With '' it is disabled
  // and the page offers to continue without a lock; with '12' it is still disabled and the clear
  // link has taken that place; with '1234' it is enabled and the clear link stays.
  return (
    <LockPage
      button={{
        IconLeft: <GlobalIconComponent set="MaterialIcon" name="lock" />,
        isDisabled: pin.length < LOCK_SCREEN_PIN_LENGTH,
        label: { id: 'roadside-label-lockAndContinue' },
        onPress: lock,
        testID: 'roadside-lock-and-continue',
      }}
      goBack={props.goBack}
      headingId="roadside-label-createTemporaryPin"
      testID="DriverHosDotInspectionLockScreenSetPage"
      textId="roadside-label-temporaryPinDetail-2"
      transfer={props.transfer}
    >
      <DriverHosDotInspectionLockScreenPinComponent
        inputRef={input}
        onChange={changePin}
        pin={pin}
        pinLength={LOCK_SCREEN_PIN_LENGTH}
      />
      {pin ? (
        <LockPageLink fontWeight="normal" id="roadside-label-clearPin" onPress={clear} testID="roadside-clear-pin" />
      ) : (
        <GlobalButtonComponent
          color="default"
          label={{ id: 'roadside-label-continueWithoutLock' }}
          onPress={() => today && openReport(today)}
          testID="roadside-continue-without-lock"
        />
      )}
    </LockPage>
  );
}

export const DriverHosDotInspectionLockScreenSetPageComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionLockScreenSetPage',
  component: withTheme(DriverHosDotInspectionLockScreenSetPage),
  selectors: { today: selectDriverHosTodayChartCivilDate },
  mapDispatchToProps: {
    goBack: popNavigationCallback,
    transfer: driverSelectTransferButton,
    setPin: driverHosRoadsideInspectionLockScreenSetPin,
    openReport: driverNavToHosDotInspectionPageDate,
    showAlert: globalEnqueueBigButtonBlockingAlert,
  },
  mocks: { today: [new CivilDate(2019, 11, 6)] },
});
