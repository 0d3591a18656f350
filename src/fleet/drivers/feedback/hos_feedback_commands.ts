/*
 * Sends a manager's rating and text about the hours pages, then wipes both and closes the pages
 * they were entered on.
 */
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { fleetHosSetState } from '#fleet/driver_hours/fleet_hos_actions.ts';
import { maybeSubmitRatedFeedback } from '#fleet/feedback/rated_feedback_commands.ts';
import { selectFleetCurrentPath } from '#fleet/navigation/fleet_route_selectors.ts';
import { globalClearForm } from '#frame/forms/forms_actions.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';
import { globalPopNavigation } from '#navigation/navigation_actions.ts';

const RATING_DELIMITER = '@@KORVANE_HOS_RATING@@';

/**
 * The flags come from the page that submits, the rating from the reducer's state.
 */
interface Answers {
  readonly ratingSkipped?: boolean;
  readonly textSkipped?: boolean;
  readonly feedbackRating: number | undefined;
}

/** The pages close whether or not there was anything to send. */
export function fleetHosSubmitFeedbackCommand(answers: Answers): Command<void> {
  return makeCommand('fleetHosReducer.fleetHosSubmitFeedback', async (getState, dispatch) => {
    // Read before the await, so the number of pages to close depends on where the submit began,
    // not on where the route stands after sending.
    const isOnTextPage = selectFleetCurrentPath(getState()) === KorvaneFleetPaths.driverHosFeedbackText;
    await maybeSubmitRatedFeedback(getState, dispatch, {
      ...answers,
      ratingDelimiter: RATING_DELIMITER,
      // Once this flag is set, the reducer stops asking for feedback.
      submitFeedbackCb: () => dispatch(fleetHosSetState({ hasSubmittedFeedback: true })),
    });
    dispatch(globalClearForm('feedback'));
    dispatch(fleetHosSetState({ feedbackRating: undefined }));
    // The text page lies on top of the rating page, so it takes two pops from there and one from
    // the rating page.
    if (isOnTextPage) dispatch(globalPopNavigation());
    dispatch(globalPopNavigation());
  });
}
