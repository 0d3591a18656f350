import type { Reducer } from '#core/store/commands.ts';
import { globalResetStateOnSignout } from '#core/store/global_actions.ts';
import { queries } from '#documents/operations.ts';
import type { DvirTemplate } from '#driver/dvirs/model/dvir_template_types.ts';
import type { DriverOrganizationState } from '#driver/organization/driver_organization_state.ts';
import { initialDriverOrganizationState } from '#driver/organization/driver_organization_state.ts';
import type { CustomTileConfig, DriverOrgSettings } from '#driver/organization/driver_organization_types.ts';
import { guardUpdateAction } from '#frame/live_results/subscriptions_actions.ts';
import { globalLoaded } from '#frame/persistence/persistence_actions.ts';
import type { StoredRecord } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isListOf,
  isRecord,
  isText,
  restoreList,
  restoreValue,
} from '#frame/persistence/restored_values.ts';

export const driverOrganizationReducer: Reducer<DriverOrganizationState> = (state, action) => {
  if (globalResetStateOnSignout.guard(action)) return initialDriverOrganizationState;
  if (globalLoaded.guard(action)) return restoreOrganization(action.payload.driverOrganization);
  if (guardUpdateAction(queries.DriverOrganization, action)) return action.payload.result.organization;
  return state;
};

/** An older version has stored fewer fields. Selectors read single values safely; what they walk through is checked. */
function restoreOrganization(stored: unknown): DriverOrganizationState {
  if (!isRecord(stored)) return initialDriverOrganizationState;
  const { capabilities, settingsProto, euHosSettings, driverAppFeatureSettings: features } = stored;
  return {
    ...stored,
    capabilities: { tachograph: false, ...restoreValue(capabilities, isRecord, {}) },
    settingsProto: isRecord(settingsProto) ? restoreSettings(settingsProto) : null,
    euHosSettings: isRecord(euHosSettings)
      ? { ...euHosSettings, sources: restoreList(euHosSettings.sources, isFiniteNumber) }
      : null,
    driverAppFeatureSettings: isRecord(features)
      ? { ...features, customTileConfig: restoreList(features.customTileConfig, isCustomTile) }
      : null,
    ...('groups' in stored && { groups: restoreList(stored.groups, isRecord) }),
    ...('dvirTemplates' in stored && { dvirTemplates: restoreList(stored.dvirTemplates, isDvirTemplate) }),
  };
}

function restoreSettings(stored: StoredRecord): DriverOrgSettings {
  const { dvirSettings } = stored;
  return {
    ...stored,
    dvirSettings: isRecord(dvirSettings) ? { disallowDriverDefectResolution: false, ...dvirSettings } : null,
  };
}

function isCustomTile(value: unknown): value is CustomTileConfig {
  return isRecord(value) && [value.tileName, value.url, value.color].every(isText);
}

function isDvirTemplate(value: unknown): value is DvirTemplate {
  return isRecord(value) && isRecord(value.metadata) && isListOf(isRecord)(value.defectTypes);
}
