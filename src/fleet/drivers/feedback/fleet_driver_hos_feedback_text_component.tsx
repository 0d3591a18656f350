/*
 * Connects the shared feedback text page to the form store and to the submit action of the
 * drivers' hours. The typed text lives in the form, not in the action.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fleetHosSubmitFeedback } from '#fleet/driver_hours/fleet_hos_actions.ts';
import { FleetInstallerFeedbackTextPage } from '#fleet/feedback/fleet_installer_feedback_text_page.tsx';
import { globalChangeField } from '#frame/forms/forms_actions.ts';
import { selectFleetFeedbackFormText } from '#frame/forms/forms_selectors.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

export const FleetDriverHosFeedbackTextComponent = makeConnectedComponent({
  name: 'FleetDriverHosFeedbackText',
  component: withTranslate(FleetInstallerFeedbackTextPage),
  selectors: { text: selectFleetFeedbackFormText },
  mapDispatchToProps: {
    // The field lies in the `feedback` form, which the submit command clears afterwards.
    onChange: (value: string) => globalChangeField({ field: 'feedback.text', value }),
    onGoBack: popNavigationCallback,
    // Carries just the flag; the reducer adds the stored rating.
    onSubmit: (textSkipped: boolean) => fleetHosSubmitFeedback({ textSkipped }),
  },
  mocks: { text: ['', 'I would like to see last week too.'] },
});
