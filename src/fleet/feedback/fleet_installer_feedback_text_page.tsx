/*
 * Lets the user write a comment and hands it on in one of two ways: the navbar's right button
 * submits with the text marked as skipped, the drawer's button submits with the text kept. The
 * page holds no state of its own. Each edit leaves through onChange, and the field shows whatever
 * the caller passes back as text.
 */
import { GlobalButtonDrawerComponent } from '#design_system/buttons/global_button_drawer_component.tsx';
import { GlobalNavbarComponent } from '#design_system/navigation_bars/global_navbar_component.tsx';
import { GlobalKeyboardAvoidingViewComponent } from '#design_system/pages/global_keyboard_avoiding_view_component.tsx';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalTextAreaComponent } from '#design_system/text_inputs/global_text_area_component.tsx';
import type { TranslateProps } from '#localization/localization_context.tsx';

interface Props extends TranslateProps {
  readonly text: string;
  readonly onChange: (text: string) => void;
  readonly onGoBack: () => void;
  /**
   * True means that the comment is to be left out even if something was typed, since skipping
   * doesn't clear the text here.
   */
  readonly onSubmit: (textSkipped: boolean) => void;
}

/** The second page of a rated feedback. */
export function FleetInstallerFeedbackTextPage({ text, onChange, onGoBack, onSubmit, translate }: Props) {
  return (
    <GlobalPageComponent testID="FleetInstallerTextFeedbackPage">
      <GlobalNavbarComponent
        leftButton="<"
        leftButtonOnPress={onGoBack}
        rightButton={translate('reusable-verb-skip')}
        rightButtonOnPress={() => onSubmit(true)}
        title={translate('reusable-feedback-leaveComment')}
      />
      <GlobalKeyboardAvoidingViewComponent>
        <GlobalTextAreaComponent
          autoFocus
          onChange={onChange}
          placeholder={translate('reusable-feedback-leaveComment')}
          testID="fleet-installer-feedback-textarea"
          value={text}
        />
        <GlobalButtonDrawerComponent
          primary={{
            label: { id: 'reusable-verb-submit' },
            color: 'primary',
            isDisabled: !text,
            // An empty text disables this button, so going on without a comment means pressing
            // skip. A single space already counts as text.
            onPress: () => onSubmit(false),
            testID: 'fleet-installer-single-input-done-button',
          }}
        />
      </GlobalKeyboardAvoidingViewComponent>
    </GlobalPageComponent>
  );
}
