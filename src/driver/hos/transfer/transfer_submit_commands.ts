/** The send button of the transfer page. */

import { selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId, selectDriverCurrentDrivers } from '#accounts/driver_current_drivers_selectors.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { ToastMessage } from '#alerts/toasts/toast_messages_state.ts';
import { createSelectionForCommand, makeCommand } from '#core/store/commands.ts';
import { now } from '#core/time/synced_clock.ts';
import { selectDriverBorderCheckRegion } from '#driver/hos/border_check/driver_border_check_selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import {
  driverHosTransferLogsToDot,
  driverHosTransferLogsToEmail,
} from '#driver/hos/transfer/driver_hos_transfer_logs_actions.ts';
import { selectDriverHosTransferLogsIsPending } from '#driver/hos/transfer/driver_hos_transfer_logs_selectors.ts';
import { TRANSPORT_CANADA_RECIPIENT } from '#driver/hos/transfer/driver_hos_transfer_logs_types.ts';
import { sendWhenComplete } from '#driver/hos/transfer/unsent_changes_commands.ts';
import { selectDriverCurrentHosTransferLogsRequestType } from '#driver/routes/driver_route_params_selectors.ts';
import {
  selectDriverHosTransferLogsCommentsFormText,
  selectDriverHosTransferLogsEmailFormText,
  selectDriverHosTransferLogsEmailSenderFormText,
} from '#frame/forms/forms_selectors.ts';
import { EldDataTransferRequestOrigin } from '#hos_rules/log_transfer_constants.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { makeClosePageCommand } from '#navigation/navigation_commands.ts';

const selection = {
  isPending: selectDriverHosTransferLogsIsPending,
  requestType: selectDriverCurrentHosTransferLogsRequestType,
  driverId: selectDriverCurrentDriverId,
  comment: selectDriverHosTransferLogsCommentsFormText,
  email: selectDriverHosTransferLogsEmailFormText,
  emailSender: selectDriverHosTransferLogsEmailSenderFormText,
  orgId: selectDriverOrgId,
  borderCheckJurisdiction: selectDriverBorderCheckRegion,
  isCanadaTransfer: selectDriverHosCurrentlyInCanada,
  canadaEldEnabled: selectDriverHosFeatureCanadaEldEnabled,
};

export const driverHosTransferLogsCommand = makeCommand('driverHosTransferLogsCommand', async (getState, dispatch) => {
  const { isPending, requestType, driverId, comment, orgId, email, isCanadaTransfer, canadaEldEnabled, ...sender } =
    createSelectionForCommand(getState, selection)();
  if (isPending) return;
  if (!requestType) throw new Error('Tried to submit logs from page that was not HOS transfer logs page');
  if (driverId == null) throw new Error('Tried to submit logs with no driver id');
  if (requestType === 'emailToDot' || requestType === 'wirelessWebServices') {
    const requestedByOrigin = EldDataTransferRequestOrigin.TRANSFER_ORIGIN_DRIVER_APP;
    return sendWhenComplete(getState, dispatch, driverId, () =>
      driverHosTransferLogsToDot({ requestType, driverId, comment, endMs: now(), requestedByOrigin }),
    );
  }
  if (orgId == null) throw new Error('Tried to send logs via email with no org id');
  const recipient =
    requestType === 'emailToTransportCanada'
      ? { email: TRANSPORT_CANADA_RECIPIENT, shouldEncrypt: true, isCanadaTransfer: true }
      : { email, isCanadaTransfer: isCanadaTransfer && canadaEldEnabled };
  return sendWhenComplete(getState, dispatch, driverId, () =>
    driverHosTransferLogsToEmail({ comment, orgId, driverId, ...sender, ...recipient }),
  );
});

/** Closes the page, unless a co-driver has opened it meanwhile for his own logs: those weren't sent. */
export const tellOfSuccessCommand = (title: ToastMessage['title'], driverId: number | undefined) =>
  makeCommand('tellOfSuccessCommand', async (getState, dispatch) => {
    const other =
      driverId !== selectDriverCurrentDriverId(getState()) &&
      selectDriverCurrentDrivers(getState()).find(({ id }) => id === driverId);
    if (!other) await makeClosePageCommand(KorvaneDriverPaths.hosTransferLogs)(getState, dispatch);
    dispatch(globalCreateToastMessage({ icon: 'check', title, ...(other && { message: other.name }) }));
  });
