/*
 * Defines what a driver can ask for about cycles, where each payload names the driver whose state
 * the reducer changes and, for an administrator's change, the time that identifies it.
 */
import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

export interface CycleChangeRequest {
  /**
   * With undefined, the reducer finds no driver state, changes nothing and sends nothing.
   */
  readonly driverId: number | undefined;
  readonly newCycleNum: number;
  /** The driver accepts the change that an administrator made at `serverCreatedAtMs`. */
  readonly cycleUpdatedByAdmin?: boolean | undefined;
  /**
   * The administrator is answered only if this is set and not zero, together with
   * `cycleUpdatedByAdmin`.
   */
  readonly serverCreatedAtMs?: number | undefined;
}

export const driverPressChangeCycle = makeSimpleActionCreator<CycleChangeRequest>('DRIVER_PRESS_CHANGE_CYCLE');
export const driverRejectAdminCycleChange = makeSimpleActionCreator<{
  readonly driverId: number | undefined;
  readonly serverCreatedAtMs: number;
}>('DRIVER_REJECT_ADMIN_CYCLE_CHANGE');
export const driverSetRulesetCycle = makeSimpleActionCreator<{
  readonly newCycleNum: number;
  readonly boundingState: string;
}>('DRIVER_SET_RULESET_CYCLE');
export const driverCheckNewPendingCycleChanges = makePayloadlessActionCreator('DRIVER_CHECK_NEW_PENDING_CYCLE_CHANGES');
