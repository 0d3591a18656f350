/*
 * Connects the shared rating page to the state and actions of the drivers' hours, so that the
 * rating is kept there until it is submitted or skipped.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { fleetHosSetState, fleetHosSubmitFeedback } from '#fleet/driver_hours/fleet_hos_actions.ts';
import { selectFleetHosFeedbackRating } from '#fleet/driver_hours/fleet_hos_selectors.ts';
import { FleetInstallerFeedbackRatingPage } from '#fleet/feedback/fleet_installer_feedback_rating_page.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { navigateToFleetHosFeedbackTextPage } from '#navigation/navigate_to_fleet_actions.ts';

export const FleetDriverHosFeedbackRatingPageComponent = makeConnectedComponent({
  name: 'FleetDriverHosFeedbackRatingPage',
  component: withTranslate(FleetInstallerFeedbackRatingPage),
  selectors: {
    feedbackRating: selectFleetHosFeedbackRating,
    // A selector that ignores the state, used to pass a fixed text id as a prop.
    titleOverride: () => 'fleet-feedback-rateYourExperience',
    descriptionOverride: () => 'fleet-hos-feedback-description',
  },
  mapDispatchToProps: {
    // Choosing a rating stores it without sending; the reducer reads it back when feedback is
    // submitted.
    setFeedbackRating: (feedbackRating: number) => fleetHosSetState({ feedbackRating }),
    onSubmit: navigateToFleetHosFeedbackTextPage,
    // Skipping submits at once and bypasses the text page.
    onSkip: () => fleetHosSubmitFeedback({ ratingSkipped: true }),
  },
  mocks: {
    feedbackRating: [undefined, 4],
    titleOverride: ['fleet-feedback-rateYourExperience'],
    descriptionOverride: ['fleet-hos-feedback-description'],
  },
});
