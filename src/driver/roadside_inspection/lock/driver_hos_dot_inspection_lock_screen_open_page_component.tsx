/*
 * Takes the PIN that ends the lock, or leads back to the report. The digits live in this page's
 * own state, and the continue button appears once there are enough of them. Its press sends them
 * to the store, where a command compares them with the PIN that was set. A match leads to
 * navigation and a mismatch to a dialog, so the page itself is never told the result.
 */
import { useRef } from 'react';
import type { TextInput } from 'react-native';
import { GlobalButtonComponent } from '#design_system/buttons/global_button_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { driverSelectTransferButton } from '#driver/hos/days/log_date_nav_bar_actions.ts';
import {
  DriverHosDotInspectionLockScreenPinComponent,
  usePinEntry,
} from '#driver/roadside_inspection/lock/driver_hos_dot_inspection_lock_screen_pin_component.tsx';
import type { LockPageActions } from '#driver/roadside_inspection/lock/lock_page.tsx';
import { LockPage, LockPageLink } from '#driver/roadside_inspection/lock/lock_page.tsx';
import {
  driverHosRoadsideInspectionLockScreenAttemptPin,
  driverHosRoadsideInspectionReturnToReport,
} from '#driver/roadside_inspection/lock/lock_screen_actions.ts';
import { LOCK_SCREEN_PIN_LENGTH } from '#driver/roadside_inspection/lock/lock_screen_state.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { opens } from '#navigation/navigation_actions.ts';

interface Props extends LockPageActions {
  readonly attemptPin: (pin: string) => void;
  readonly openForgotPin: () => void;
}

function DriverHosDotInspectionLockScreenOpenPage({ goBack, transfer, attemptPin, openForgotPin }: Props) {
  const [pin, changePin] = usePinEntry();
  // Handed to the PIN component, which attaches it to its hidden field. That lets this page focus
  // a field that it doesn't render itself.
  const input = useRef<TextInput>(null);
  const attempt = () => {
    // The alert about a wrong PIN gives the caret back to the field that is in use.
    input.current?.focus();
    attemptPin(pin);
    // Runs whatever the outcome, so after a wrong PIN the boxes are empty and the button is gone
    // until all the digits are typed again.
    changePin('');
  };
  // Equality is enough, because usePinEntry never lets the text grow past this length. With a
  // length of 4, '123' gives no button and '1234' gives one.
  const isComplete = pin.length === LOCK_SCREEN_PIN_LENGTH;
  return (
    <LockPage
      button={
        isComplete
          ? { label: { id: 'reusable-verb-continue' }, onPress: attempt, testID: 'roadside-unlock' }
          : undefined
      }
      goBack={goBack}
      headingId="roadside-label-enterYourPin"
      testID="DriverHosDotInspectionLockScreenOpenPage"
      textId="roadside-label-recordDutyStatusChanges"
      transfer={transfer}
    >
      <DriverHosDotInspectionLockScreenPinComponent
        inputRef={input}
        onChange={changePin}
        pin={pin}
        pinLength={LOCK_SCREEN_PIN_LENGTH}
      />
      <LockPageLink
        fontWeight="bold"
        id="roadside-label-forgotYourPin"
        onPress={openForgotPin}
        testID="roadside-forgot-pin"
      />
      <GlobalButtonComponent
        color="default"
        label={{ id: 'roadside-label-backToInspection' }}
        onPress={goBack}
        style="small"
        testID="roadside-back-to-inspection"
      />
    </LockPage>
  );
}

/**
 * Here goBack is not a plain pop as on the other two pages of the lock. The navbar's arrow and the
 * button below the link both dispatch the return to the report.
 */
export const DriverHosDotInspectionLockScreenOpenPageComponent = makeConnectedComponent({
  name: 'DriverHosDotInspectionLockScreenOpenPage',
  component: DriverHosDotInspectionLockScreenOpenPage,
  selectors: {},
  mapDispatchToProps: {
    goBack: driverHosRoadsideInspectionReturnToReport,
    transfer: driverSelectTransferButton,
    attemptPin: driverHosRoadsideInspectionLockScreenAttemptPin,
    openForgotPin: opens(KorvaneDriverPaths.hosDotInspectionLockScreenForgotPin),
  },
  mocks: { goBack: [() => {}] },
});
