import type { Dispatch, GetState } from '#core/store/actions.ts';
import { globalError } from '#core/store/global_actions.ts';
import { selectDriverIsFillingInForm } from '#driver/routes/form_pages_selectors.ts';
import { globalHeartbeat } from '#frame/clocks/heartbeat_actions.ts';
import { futureAction } from '#frame/future_actions/future_actions_commands.ts';

/**
 * For a page that comes up by itself, such as that of a lost vehicle. It shows at once, or as soon as the driver has
 * finished the form that he is filling in, or has put it away. By then it may have become pointless, so `show` looks at
 * the state anew. An alert needs no free screen: it leaves the driver where he is. Nor do the dials of driving: nobody
 * types while he drives.
 */
export function showOnFreeScreen(getState: GetState, dispatch: Dispatch, show: () => void): void {
  if (!selectDriverIsFillingInForm(getState())) {
    show();
    return;
  }
  futureAction(dispatch, globalHeartbeat.guard)
    .then(() => showOnFreeScreen(getState, dispatch, show))
    .catch((error: unknown) => dispatch(globalError(error)));
}
