import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextAreaComponent } from '#design_system/text_inputs/global_text_area_component.tsx';
import { driverWizardSubmitFeedback } from '#driver/wizards/driver_wizards_actions.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { selectDriverWizardFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends TranslateProps {
  readonly feedbackValue: string;
  readonly onBack: () => void;
  readonly onSubmit: (message: string) => void;
  readonly onChange: (text: string) => void;
}

/** The driver says why he cannot do a required step, and the wizard goes on without it. */
function DriverWizardFeedbackPage({ feedbackValue, onBack, onSubmit, onChange, translate }: Props) {
  return (
    <GlobalPageComponent testID="DriverWizardFeedbackPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onBack}
        rightButton={translate('reusable-verb-submit')}
        rightButtonDisabled={!feedbackValue}
        rightButtonOnPress={() => onSubmit(feedbackValue)}
        title="Explain"
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalTextAreaComponent
          autoFocus
          onChange={onChange}
          placeholder={translate('wizard-feedback-placeholder-pleaseDescribe')}
          testID="driver-wizard-feedback-text"
          value={feedbackValue}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}

export const DriverWizardFeedbackPageComponent = makeConnectedComponent({
  name: 'DriverWizardFeedbackPage',
  component: withTranslate(DriverWizardFeedbackPage),
  selectors: { feedbackValue: selectDriverWizardFeedbackFormText },
  mapDispatchToProps: {
    onBack: popNavigationCallback,
    onSubmit: (message: string) => driverWizardSubmitFeedback({ message }),
    onChange: (value: string) => globalChangeField({ field: 'driverWizardFeedback.text', value }),
  },
  mocks: { feedbackValue: ['The truck is in the workshop.', ''] },
});
