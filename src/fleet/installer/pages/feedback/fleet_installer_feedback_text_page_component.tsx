/*
 * Connects the shared feedback text page to the form state and the installer's submit action. Each
 * edit goes into the form and comes back through the selector as the text shown.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { FleetInstallerFeedbackTextPage } from '#fleet/feedback/fleet_installer_feedback_text_page.tsx';
import { fleetInstallerSubmitFeedback } from '#fleet/installer/installer_actions.ts';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { selectFleetFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/**
 * Going back only pops the page and dispatches no change to the text.
 */
export const FleetInstallerFeedbackTextPageComponent = makeConnectedComponent({
  name: 'FleetInstallerFeedbackTextPage',
  component: withTranslate(FleetInstallerFeedbackTextPage),
  selectors: { text: selectFleetFeedbackFormText },
  mapDispatchToProps: {
    // The field path must name the same form value that selectFleetFeedbackFormText reads, or
    // typing would not show up.
    onChange: (value: string) => globalChangeField({ field: 'feedback.text', value }),
    onGoBack: popNavigationCallback,
    // Carries only the skipped flag; the text itself is not part of this payload.
    onSubmit: (textSkipped: boolean) => fleetInstallerSubmitFeedback({ textSkipped }),
  },
  mocks: { text: ['', 'The cable was easy to find.'] },
});
