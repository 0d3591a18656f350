/** What comes between the transfer button and the choice of a way. */

import { selectDriverCurrentDriverId } from '#accounts/driver_current_drivers_selectors.ts';
import {
  driverEnqueueDriverHosTransferLogsBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { queryOnce } from '#connection/session/query_once_commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_SECOND } from '#core/time/time_constants.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import {
  driverHosFetchTransferVettedErrorsAndShowTransferAlert,
  driverHosTransferLogsCheckForEngineConnectivity,
  driverHosUpdateTransferVettedErrors,
} from '#driver/hos/transfer/driver_hos_transfer_logs_actions.ts';
import { selectDriverEngineIsDisconnectedForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';

/** Without a network the socket would keep the question until there is one, with an inspector waiting. */
const CHECK_TIME_LIMIT_MS = 15 * MILLISECONDS_IN_SECOND;

/**
 * The path is chosen from the state at the moment of the press, and one action goes out. Without
 * the Canada feature a disconnected engine changes nothing and the check starts at once. Where
 * both conditions hold, the warning comes first, and its confirm button leads to the same check.
 */
export const driverSelectTransferButtonCommand = makeCommand(
  'driverSelectTransferButtonCommand',
  async (getState, dispatch) => {
    const state = getState();
    const mayBeIncomplete =
      selectDriverHosFeatureCanadaEldEnabled(state) && selectDriverEngineIsDisconnectedForViewingDriver(state);
    dispatch(
      mayBeIncomplete
        ? driverHosTransferLogsCheckForEngineConnectivity()
        : driverHosFetchTransferVettedErrorsAndShowTransferAlert(),
    );
  },
);

/**
 * Ends once the warning is queued and does not wait for the driver's answer; what follows hangs on
 * the handler of the button.
 */
export const driverHosTransferLogsCheckForEngineConnectivityCommand = makeCommand(
  'driverHosTransferLogsCheckForEngineConnectivityCommand',
  async (_getState, dispatch) => {
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        passesLockAs: 'transfer',
        dismissOnPressMask: false,
        title: { id: 'connectivity-phrase-limitedEldConnection2' },
        subtitle: { id: 'transfer-prompt-engineConnectivityText' },
        buttons: [
          {
            label: { id: 'reusable-prompt-transferAnyways' },
            color: 'primary',
            testID: 'driver-hos-transfer-logs-engine-connectivity-confirm',
            // Joins the path that the transfer button takes when no warning is needed. The cancel
            // button has no handler, so after it no check is started from here.
            onPress: () => dispatch(driverHosFetchTransferVettedErrorsAndShowTransferAlert()),
          },
          {
            label: { id: 'reusable-prompt-cancelTransfer' },
            testID: 'driver-hos-transfer-logs-engine-connectivity-cancel',
          },
        ],
      }),
    );
  },
);

/** Gives the reasons for which the authority would refuse the file. */
export const driverHosFetchTransferVettedErrorsAndShowTransferAlertCommand = makeCommand(
  'driverHosFetchTransferVettedErrorsAndShowTransferAlertCommand',
  async (getState, dispatch): Promise<readonly number[]> => {
    const driverId = selectDriverCurrentDriverId(getState());
    // Queued before the question is asked, so that the driver has the alert in front of him while
    // the answer may take up to the 15 seconds of the limit.
    dispatch(driverEnqueueDriverHosTransferLogsBlockingAlert());
    try {
      // Thrown inside the try, so that a missing driver ends like a failed query: the reasons
      // become an empty list instead of staying null, which would mean not asked yet.
      if (driverId === undefined) throw new Error('No driver whose logs could be checked');
      const query = queries.BrixDriverHosTransferLogsVetErrors;
      const answer = await queryOnce(getState, dispatch, query, { driverId, endMs: now() }, CHECK_TIME_LIMIT_MS);
      // An answer without a driver counts as one without reasons.
      return answer.driver?.transferEldLogsVetErrors.map(({ reasonCode }) => reasonCode) ?? EMPTY_ARRAY;
    } catch (error) {
      // A check that fails must not keep the driver from trying the transfer itself.
      dispatch(driverHosUpdateTransferVettedErrors(EMPTY_ARRAY));
      // Thrown on after the state is settled, so that the failure is still reported and does not
      // pass for a check that found nothing.
      throw error;
    }
  },
);
