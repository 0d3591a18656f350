import { useEffect } from 'react';
import { selectDriverAuthState } from '#accounts/driver_auth_selectors.ts';
import { DriverAuthStatus } from '#accounts/driver_auth_types.ts';
import { selectDriverCurrentDriverPhone } from '#accounts/driver_current_drivers_selectors.ts';
import { globalSubmitFeedback } from '#alerts/feedback/feedback_actions.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalSelectableRowComponent } from '#design_system/rows/global_selectable_row_component.tsx';
import { GlobalTextAreaComponent } from '#design_system/text_inputs/global_text_area_component.tsx';
import {
  driverCancelFeedbackAndSignout,
  driverSubmitFeedbackAndSignout,
} from '#driver/auth_flows/sign_out/rating/signout_rating_actions.ts';
import { globalChangeField, globalClearForm } from '#frame/forms/forms_actions.ts';
import { selectDriverFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import { globalToggle } from '#frame/toggles/toggles_actions.ts';
import { selectDriverFeedbackPhoneChecked } from '#frame/toggles/toggles_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalPopNavigationTo } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly driverAuthStatus: DriverAuthStatus;
  readonly feedbackValue: string;
  readonly phone: string | undefined;
  readonly checked: boolean | undefined;
  readonly changeText: (text: string) => void;
  readonly togglePhone: () => void;
  readonly clearText: () => void;
  readonly close: () => void;
  readonly submit: () => void;
  readonly cancelAndSignOut: () => void;
  readonly submitAndSignOut: () => void;
}

/** Opened from the settings, and by a sign-out, which goes on when the page is left. */
function DriverFeedbackPage(props: Props) {
  const { feedbackValue, phone = '', clearText, translate } = props;
  useEffect(() => () => void clearText(), [clearText]);
  const isSigningOut = props.driverAuthStatus === DriverAuthStatus.signingOutGivingFeedback;
  const canBeCalled = phone.length >= 10 && Boolean(Number.parseInt(phone, 10));

  return (
    <GlobalPageComponent testID="DriverFeedbackPage">
      <GlobalNavbarComponent
        leftButton={isSigningOut ? translate('reusable-verb-cancel') : 'x'}
        leftButtonOnPress={isSigningOut ? props.cancelAndSignOut : props.close}
        rightButton={translate('reusable-verb-send')}
        rightButtonDisabled={!feedbackValue}
        rightButtonOnPress={isSigningOut ? props.submitAndSignOut : props.submit}
        title={translate('settings-label-sendFeedback')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalTextAreaComponent
          autoFocus
          onChange={props.changeText}
          placeholder={translate(canBeCalled ? 'feedback-placeholder-textShort' : 'feedback-placeholder-text')}
          testID="feedback-text-area"
          value={feedbackValue}
        />
        {canBeCalled && (
          <GlobalSelectableRowComponent
            header={translate('feedback-checkbox-text', { phoneNumber: phone })}
            onPress={props.togglePhone}
            selectState={props.checked ? 'selected' : 'unselected'}
            style="check"
            testID="feedback-phone-checkbox"
          />
        )}
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

export const DriverFeedbackPageComponent = makeConnectedComponent({
  name: 'DriverFeedbackPage',
  component: withTranslate(DriverFeedbackPage),
  selectors: {
    driverAuthStatus: selectDriverAuthState,
    feedbackValue: selectDriverFeedbackFormText,
    phone: selectDriverCurrentDriverPhone,
    checked: selectDriverFeedbackPhoneChecked,
  },
  mapDispatchToProps: {
    changeText: (value: string) => globalChangeField({ field: 'driverFeedback.text', value }),
    togglePhone: () => globalToggle('driverFeedbackPhoneChecked'),
    clearText: () => globalClearForm('driverFeedback'),
    close: () => globalPopNavigationTo(KorvaneDriverPaths.home),
    submit: () => globalSubmitFeedback(MobileAppAppId.driver),
    cancelAndSignOut: driverCancelFeedbackAndSignout,
    submitAndSignOut: driverSubmitFeedbackAndSignout,
  },
  mocks: {
    driverAuthStatus: [DriverAuthStatus.signedIn, DriverAuthStatus.signingOutGivingFeedback],
    feedbackValue: ['The clocks are easy to read.', ''],
    phone: ['312-555-0101', undefined],
    checked: [true, false],
  },
});
