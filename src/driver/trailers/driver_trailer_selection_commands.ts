/*
 * Decides what a press on a trailer row does: it turns the pending selection of that trailer
 * round, or explains in an alert that the maximum is reached. The reducer attaches it to
 * driverPressTrailer, and it acts by dispatching further actions.
 */
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { selectDriverOrgMaxNumSelectableTrailers } from '#driver/organization/driver_organization_selectors.ts';
import { driverSetTrailerIsPending } from '#driver/trailers/driver_trailers_actions.ts';
import type { DriverTrailerResult } from '#driver/trailers/driver_trailers_types.ts';
import { selectDriverMaySelectAnotherTrailer } from '#driver/trailers/trailer_list_selectors.ts';
import { isTrailerUiSelected } from '#driver/trailers/trailer_results.ts';
import { selectDriverHasAssignmentsPage } from '#frame/feature_flags/driver_features_selectors.ts';
import { popNavigationCallback } from '#navigation/navigation_actions.ts';

/** Dropping a trailer is never refused: a driver at the maximum drops one before he picks another. */
export function driverPressTrailerCommand(result: DriverTrailerResult): Command {
  return makeCommand('driverPressTrailerCommand', async (getState, dispatch) => {
    const state = getState();
    const isSelected = isTrailerUiSelected(result);
    if (isSelected || selectDriverMaySelectAnotherTrailer(state)) {
      // The pair holds the trailer's id and the selection it shall have: an unselected trailer 7
      // gives [7, true], a selected one [7, false].
      dispatch(driverSetTrailerIsPending([result.trailer.id, !isSelected]));
      // An accepted press closes the picker here. A refused one doesn't get this far, so the list
      // stays open beneath the alert.
      if (selectDriverHasAssignmentsPage(state)) dispatch(popNavigationCallback());
      return;
    }
    // Serves the text of the alert alone. The refusal has been decided above, so the fallback of 0
    // admits or refuses nobody.
    const maxNumOfSelectedTrailers = selectDriverOrgMaxNumSelectableTrailers(state) ?? 0;
    dispatch(
      globalEnqueueBaseBlockingAlert({
        title: { id: 'trailerPicker-alerts-maximumNumTrailers', variables: { maxNumOfSelectedTrailers } },
        subtitle: { id: 'trailerPicker-message-deselectTrailer' },
        primaryButtonText: { id: 'reusable-interjection-okSentenceCase' },
        dismissOnPressMask: true,
      }),
    );
  });
}
