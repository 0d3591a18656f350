import { guardPendingAction } from '#connection/queues/pending_action_types.ts';
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';
import { makeEngineFlags } from '#driver/hos/calculations/hos_calculation_inputs.ts';
import { selectDriverHosUnconfirmedChanges } from '#driver/hos/download/unconfirmed_changes_selectors.ts';
import { sortDriverHosExemptionClaimEvents } from '#driver/hos/exemptions/exemption_claims.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverHosLogsStateForViewingDriver } from '#driver/hos_state/driver_hos_eld_selectors.ts';
import type { ExemptionClaimEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import { selectDriverHosSettingsCanadaHosEnabled } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import {
  selectDriverAllFeatures,
  selectDriverUseRuleRangesV1,
} from '#frame/feature_flags/driver_features_selectors.ts';

/** Canada asks for a rest of 24 hours every 14 days. */
export const selectDriverHosRestbreakEveryNDaysEnabled = createSelector(
  'selectDriverHosRestbreakEveryNDaysEnabled',
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverAllFeatures,
  selectDriverHosCurrentlyInCanada,
  (isCanadaHosEnabled, { hasCanada24HourRuleEnabled }, isInCanada) =>
    isCanadaHosEnabled && hasCanada24HourRuleEnabled && isInCanada,
);

export const selectDriverHosFeatureFlags = createSelector(
  'selectDriverHosFeatureFlags',
  selectDriverAllFeatures,
  selectDriverUseRuleRangesV1,
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverHosRestbreakEveryNDaysEnabled,
  makeEngineFlags,
);

/** Those that he has withdrawn without a network count no more: he may not drive on what the backend will take back. */
export const selectDriverHosExemptionClaimEventsForViewingDriver = createSelector(
  'selectDriverHosExemptionClaimEventsForViewingDriver',
  selectDriverHosLogsStateForViewingDriver,
  selectDriverHosUnconfirmedChanges,
  (driverState, changes): readonly ExemptionClaimEvent[] => {
    if (!driverState?.exemptionClaimEvents.length) return EMPTY_ARRAY;
    const withdrawals = changes
      .filter((change) => guardPendingAction('BrixDriverHosExemptionUnclaimEvent', change))
      .map(({ mutation }) => mutation.variables);
    const isWithdrawn = (claim: ExemptionClaimEvent) =>
      withdrawals.some(
        (withdrawal) =>
          withdrawal.driverId === claim.driverId &&
          withdrawal.exemptionTypeId === claim.exemptionTypeId &&
          withdrawal.appliesAtMs === claim.appliesAtMs &&
          withdrawal.clientDeletedAtMs >= claim.clientCreatedAtMs,
      );
    return sortDriverHosExemptionClaimEvents(driverState.exemptionClaimEvents.filter((claim) => !isWithdrawn(claim)));
  },
  { outputsAreEqual: areArrayContentsShallowEqual },
);
