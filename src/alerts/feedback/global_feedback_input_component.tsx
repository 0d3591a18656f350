import { globalSubmitFeedback } from '#alerts/feedback/feedback_actions.ts';
import { MobileAppAppId } from '#core/build/app_identity.ts';
import type { GlobalFeedbackInputProps } from '#design_system/choice_inputs/choice_inputs_types.ts';
import { GlobalModalInputComponent } from '#design_system/choice_inputs/global_modal_input_component.tsx';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { selectFleetFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import type { TranslateProps } from '#localization/with_translate.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

interface Props extends GlobalFeedbackInputProps, TranslateProps {
  readonly value: string;
  readonly onChange: (text: string) => void;
  readonly onSubmit: (app: MobileAppAppId) => void;
  readonly onDismiss: () => void;
}

/** What a user thinks of the app. The text stays until it has been sent. */
function GlobalFeedbackInput({ app, value, onChange, onSubmit, onDismiss, translate }: Props) {
  return (
    <GlobalModalInputComponent
      instructions={translate('reusable-phrase-feedbackPrompt')}
      onChange={onChange}
      onDismiss={onDismiss}
      onSubmit={() => onSubmit(app)}
      submitIsDisabled={!value}
      value={value}
    />
  );
}

export const GlobalFeedbackInputComponent = makeConnectedComponent({
  name: 'GlobalFeedbackInput',
  component: withTranslate(GlobalFeedbackInput),
  selectors: { value: selectFleetFeedbackFormText },
  mapDispatchToProps: {
    onChange: (text: string) => globalChangeField({ field: 'feedback.text', value: text }),
    onSubmit: globalSubmitFeedback,
    onDismiss: popNavigationCallback,
  },
  mocks: { app: [MobileAppAppId.admin, MobileAppAppId.driver] },
});
