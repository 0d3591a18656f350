/*
 * Connects the shared rating page to the installer's state and actions. A chosen rating is stored
 * through setFeedbackRating and read back through the selector, so the page shows what the state
 * holds.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { FleetInstallerFeedbackRatingPage } from '#fleet/feedback/fleet_installer_feedback_rating_page.tsx';
import { fleetInstallerSetFeedbackRating, fleetInstallerSubmitFeedback } from '#fleet/installer/installer_actions.ts';
import { selectFleetInstallerFeedbackRating } from '#fleet/installer/installer_selectors.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToInstallerFeedbackTextPage } from '#navigation/navigate_to_fleet_actions.ts';

/**
 * Submitting a rating only opens the text page; no feedback is sent by that step.
 */
export const FleetInstallerFeedbackRatingPageComponent = makeConnectedComponent({
  name: 'FleetInstallerFeedbackRatingPage',
  component: withTranslate(FleetInstallerFeedbackRatingPage),
  selectors: { feedbackRating: selectFleetInstallerFeedbackRating },
  mapDispatchToProps: {
    setFeedbackRating: fleetInstallerSetFeedbackRating,
    onSubmit: navigateToInstallerFeedbackTextPage,
    // Skipping bypasses the text page and submits at once, marked as having no rating.
    onSkip: () => fleetInstallerSubmitFeedback({ ratingSkipped: true }),
  },
  mocks: { feedbackRating: [undefined, 4] },
});
