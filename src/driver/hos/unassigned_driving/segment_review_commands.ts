/** The review of unassigned driving: the alert, the selection, the two questions, and what goes to the backend. */

import { selectDriverGroupId, selectDriverOrgId } from '#accounts/driver_auth_selectors.ts';
import { selectDriverCurrentDriverId, selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import type { BaseAlertContent, BigButtonAlertButton } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { globalCreateToastMessage } from '#alerts/toasts/toast_messages_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action, Dispatch } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { queries } from '#documents/operations.ts';
import { selectDriverCertificationTextTranslationKey } from '#driver/hos/charts/unsubmitted_charts_selectors.ts';
import { enqueueEditRefusalAlert } from '#driver/hos/graph_edit/edit_refusal_actions.ts';
import type { EditRefusalTexts } from '#driver/hos/graph_edit/graph_edit_constants.ts';
import { splitClaim } from '#driver/hos/unassigned_driving/claimed_driving.ts';
import {
  selectDriverHosCurrentDrivingSegmentClaimType,
  selectDriverHosCurrentlySelectedDrivingSegments,
  selectDriverHosCurrentlyVisibleDrivingSegments,
} from '#driver/hos/unassigned_driving/segment_review_selectors.ts';
import {
  driverCreateToggleUnassignedSegmentSelection,
  driverDeselectAllUnassignedSegments,
  driverSyncBulkAssignUnassignedSegments,
  driverSyncBulkIgnoreUnassignedSegments,
  driverToggleUnassignedSegmentSelection,
} from '#driver/hos/unassigned_driving/unassigned_driving_actions.ts';
import { HosDrivingSegmentClaimType } from '#driver/hos/unassigned_driving/unassigned_driving_constants.ts';
import {
  selectDriverHosHasUnignoredUnassignedDrivingSegments,
  selectDriverHosShouldReviewUnassignedDrivingSegments,
} from '#driver/hos/unassigned_driving/unassigned_driving_selectors.ts';
import type { SegmentsClaimed, SegmentsIgnored } from '#driver/hos/unassigned_driving/unassigned_driving_types.ts';
import {
  mapUnassignedDrivingSegmentToGqlHosUnassignedSegmentUpdate,
  mapUnassignedDrivingSegmentToGqlIgnoreHosUnassignedSegmentUpdate,
} from '#driver/hos/unassigned_driving/unassigned_segments.ts';
import { enqueueHosMutation } from '#driver/hos_state/driver_hos_eld_actions.ts';
import { selectDriverHosLogsStateByDriverId } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { UnassignedDrivingSegment } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverHosSettingsForceReviewUnassignedHos,
} from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverOrgHasHosFeatureEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverHasReviewOnDutyUnassignedSegments } from '#frame/feature_flags/driver_features_selectors.ts';
import { translate } from '#localization/translate.ts';
import { navigateToBulkAssignDrivingSegments } from '#navigation/navigate_to_driver_actions.ts';

/** The driver was recorded in another vehicle all the while. */
const DRIVEN_ELSEWHERE: EditRefusalTexts = {
  title: 'hos-message-unableToEditDriveTime',
  subtitle: 'hos-message-autoDutyLogsCannotBeEdited',
};

export const driverCreateUnassignedDrivingTimeAlertCommand = makeCommand(
  'driverCreateUnassignedDrivingTimeAlertCommand',
  async (getState, dispatch) => {
    const state = getState();
    const isDue =
      selectDriverOrgHasHosFeatureEnabled(state) &&
      selectDriverHosHasUnignoredUnassignedDrivingSegments(state) &&
      selectDriverHosShouldReviewUnassignedDrivingSegments(state);
    if (!isDue) return;
    const titleKeys = ['drivingSegments-label-thisVehicleHas', 'drivingSegments-label-unassignedDrivingTime'];
    const review: BigButtonAlertButton = {
      label: { id: 'drivingSegments-label-reviewUnassignedTimes' },
      color: 'primary',
      testID: 'hos-unassigned-driving-time-prompt-review',
      onPress: () => dispatch(navigateToBulkAssignDrivingSegments()),
    };
    const putOff: BigButtonAlertButton = {
      label: { id: 'reusable-interjection-okAllCaps' },
      testID: 'hos-unassigned-driving-time-prompt-dismiss',
    };
    dispatch(
      globalEnqueueBigButtonBlockingAlert({
        dismissOnPressMask: false,
        title: titleKeys.map((key) => translate(selectDriverLanguage(state), key)).join(' '),
        subtitle: { id: 'drivingSegments-label-claimYourSegments' },
        buttons: selectDriverHosSettingsForceReviewUnassignedHos(state) ? [review] : [review, putOff],
      }),
    );
  },
);

export function driverCreateToggleUnassignedSegmentSelectionMutationCommand({
  payload: segments,
}: Action<readonly UnassignedDrivingSegment[]>): Command {
  return makeCommand('driverCreateToggleUnassignedSegmentSelectionMutationCommand', async (getState, dispatch) => {
    const driverId = selectDriverCurrentDriverId(getState());
    if (driverId) dispatch(driverToggleUnassignedSegmentSelection({ segments, driverId }));
  });
}

export const driverSelectAllUnassignedSegmentSelectionMutationCommand = makeCommand(
  'driverSelectAllUnassignedSegmentSelectionMutationCommand',
  async (getState, dispatch) => {
    const visible = selectDriverHosCurrentlyVisibleDrivingSegments(getState());
    dispatch(driverCreateToggleUnassignedSegmentSelection(visible.filter(({ isSelected }) => !isSelected)));
  },
);

export const driverDeselectAllUnassignedSegmentSelectionMutationCommand = makeCommand(
  'driverDeselectAllUnassignedSegmentSelectionMutationCommand',
  async (getState, dispatch) =>
    dispatch(driverCreateToggleUnassignedSegmentSelection(selectDriverHosCurrentlySelectedDrivingSegments(getState()))),
);

export const driverCreateUnassignedDrivingTimeConfirmationAlertCommand = makeCommand(
  'driverCreateUnassignedDrivingTimeConfirmationAlertCommand',
  async (getState, dispatch) => {
    const state = getState();
    const selection = readSelection(state);
    const groupId = selectDriverGroupId(state);
    if (!selection || !groupId) return;
    const { hosLogs = [] } = selectDriverHosLogsStateByDriverId(state)[selection.driverId] ?? {};
    const segments = selection.segments.filter((segment) => splitClaim(hosLogs, segment).claimed.length > 0);
    const numSegments = segments.length;
    if (numSegments === 0) {
      dispatch(enqueueEditRefusalAlert(DRIVEN_ELSEWHERE));
      return;
    }
    const claimType = selectDriverHosCurrentDrivingSegmentClaimType(state);
    askFirst(dispatch, () => driverSyncBulkAssignUnassignedSegments({ ...selection, segments, groupId, claimType }), {
      title: {
        id:
          numSegments === 1
            ? 'drivingSegments-prompt-claimSegmentSingular'
            : 'drivingSegments-prompt-claimSegmentsPlural',
        variables: { numSegments },
      },
      subtitle: { id: selectDriverCertificationTextTranslationKey(state) },
      primaryButtonText: { id: 'reusable-verb-certify' },
    });
  },
);

export const driverCreateUnassignedDrivingTimeIgnoreAlertCommand = makeCommand(
  'driverCreateUnassignedDrivingTimeIgnoreAlertCommand',
  async (getState, dispatch) => {
    const selection = readSelection(getState());
    if (!selection) return;
    const numSegments = selection.segments.length;
    askFirst(dispatch, () => driverSyncBulkIgnoreUnassignedSegments(selection), {
      title: {
        id:
          numSegments === 1
            ? 'drivingSegments-prompt-ignoreSegmentsSingular'
            : 'drivingSegments-prompt-ignoreSegmentsPlural',
        variables: { numSegments },
      },
      subtitle: { id: 'drivingSegments-confirmation-ignoreSegments' },
      primaryButtonText: { id: 'reusable-interjection-okSentenceCase' },
    });
  },
);

function readSelection(state: RootState): SegmentsIgnored | undefined {
  const driverId = selectDriverCurrentDriverId(state);
  const orgId = selectDriverOrgId(state);
  if (!driverId || !orgId) return undefined;
  return { driverId, orgId, segments: selectDriverHosCurrentlySelectedDrivingSegments(state) };
}

function askFirst(dispatch: Dispatch, makeChange: () => Action, question: BaseAlertContent): void {
  dispatch(
    globalEnqueueBaseBlockingAlert({
      ...question,
      dismissOnPressMask: false,
      cancelButtonText: { id: 'reusable-verb-cancel' },
      primaryButtonCallback() {
        dispatch(driverDeselectAllUnassignedSegments());
        dispatch(makeChange());
      },
    }),
  );
}

export function driverSyncBulkAssignUnassignedSegmentsMutationCommand(action: Action<SegmentsClaimed>): Command {
  return makeCommand('driverSyncBulkAssignUnassignedSegmentsMutationCommand', async (getState, dispatch) => {
    const state = getState();
    const { orgId, groupId, driverId, claimType, segments } = action.payload;
    if (!isSignedIn(state) || !selectDriverGroupId(state)) return;
    if (claimType === HosDrivingSegmentClaimType.IgnoredSegments) {
      const variables = asIgnoreVariables(action.payload);
      dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverHosUnignoreDrivingSegments', variables }));
    }
    const variables = {
      orgId,
      groupId,
      driverId,
      segments: segments.map(mapUnassignedDrivingSegmentToGqlHosUnassignedSegmentUpdate),
      persistSegmentDutyStatus:
        selectDriverHasReviewOnDutyUnassignedSegments(state) && selectDriverHosSettingsCanadaHosEnabled(state),
    };
    dispatch(enqueueHosMutation(action, { mutation: 'BrixDriverHosAssignUnassignedSegments', variables }));
  });
}

export function driverSyncBulkIgnoreUnassignedSegmentsMutationCommand(action: Action<SegmentsIgnored>): Command {
  return makeCommand('driverSyncBulkIgnoreUnassignedSegmentsMutationCommand', async (getState, dispatch) => {
    if (!isSignedIn(getState())) return;
    dispatch(
      enqueueHosMutation(action, {
        mutation: 'BrixDriverHosIgnoreUnassignedSegments',
        variables: asIgnoreVariables(action.payload),
        resubscribeToQueries: [queries.BrixDriverHosEld.name],
      }),
    );
  });
}

function isSignedIn(state: RootState): boolean {
  return Boolean(selectDriverOrgId(state) && selectDriverCurrentDriverId(state));
}

function asIgnoreVariables({ orgId, driverId, segments }: SegmentsIgnored) {
  return { orgId, driverId, segments: segments.map(mapUnassignedDrivingSegmentToGqlIgnoreHosUnassignedSegmentUpdate) };
}

/** The toast follows the queuing, not the backend's answer, and so shows without a network too. */
export function driverBulkSyncUnassignedSegmentsSuccessCommand(translationKey: string): Command {
  return makeCommand('driverBulkSyncUnassignedSegmentsSuccessCommand', async (_getState, dispatch) => {
    dispatch(driverDeselectAllUnassignedSegments());
    dispatch(globalCreateToastMessage({ icon: 'check', title: { id: translationKey } }));
  });
}
