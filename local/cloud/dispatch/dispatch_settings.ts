/*
 * Holds what each organization has chosen for dispatch, with defaults for those that have chosen
 * nothing. Readers get a complete settings object either way, and a record is stored only for the
 * demo firms and once something is changed.
 */
import { RoutingOrgSettingBoolValues, RoutingOrgSettingTypes } from '#driver/dispatch/dispatch_constants.ts';
import { haulage, organizations, smallFirm } from '../demo/organizations.ts';
import { makeTable } from '../records.ts';

export interface DispatchSettings {
  /** The organization's. */
  readonly id: number;
  readonly allowsSelfAssignment: boolean;
  readonly readsMessagesAloud: boolean;
  /** By `RoutingOrgSettingTypes`. */
  readonly routing: Readonly<Record<number, number>>;
}

/**
 * Taking routes oneself is off until a firm allows it, while reading messages aloud is on.
 */
const unset = { allowsSelfAssignment: false, readsMessagesAloud: true, routing: {} };

const dispatchSettings = makeTable<DispatchSettings>('settings of dispatch', () => [
  {
    ...unset,
    id: haulage,
    allowsSelfAssignment: true,
    routing: {
      [RoutingOrgSettingTypes.TrackingWindowStart]: 1,
      [RoutingOrgSettingTypes.TrackingWindowEnd]: 6,
      [RoutingOrgSettingTypes.ManualRouteStart]: RoutingOrgSettingBoolValues.True,
    },
  },
  { ...unset, id: smallFirm, allowsSelfAssignment: true },
]);

export function dispatchSettingsOf(organizationId: number): DispatchSettings {
  // The defaults are handed out under the asked id without being stored.
  return dispatchSettings.find(organizationId) ?? { ...unset, id: organizationId };
}

export function changeDispatchSettings(organizationId: number, changes: Partial<DispatchSettings>): void {
  // The id comes last, so `changes` can't move the settings to another organization. `routing` is
  // replaced whole: a change that names one setting in it drops the others.
  dispatchSettings.put({ ...dispatchSettingsOf(organizationId), ...changes, id: organizations.get(organizationId).id });
}
