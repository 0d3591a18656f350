/*
 * Defines the actions that carry one calculation from its request to its end, and the one that
 * sets the shared flag for whether calculations should be performed. A request names driver, group
 * and trigger, and ends in either a success or a failure.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DriverHosEldRecalculationTrigger } from '#driver/hos/calculations/driver_hos_eld_calculations_constants.ts';
import type { DriverHosEldCalculationResult } from '#driver/hos/calculations/driver_hos_eld_calculations_state.ts';

export interface HosEldCalculationRequest {
  readonly driverId: number;
  readonly groupId: number;
  readonly recalculationTriggerSource: DriverHosEldRecalculationTrigger;
}

export const driverPerformHosEldCalculationsForDriver = makeSimpleActionCreator<HosEldCalculationRequest>(
  'DRIVER_PERFORM_HOS_ELD_CALCULATIONS_FOR_DRIVER',
);

/**
 * Repeats the request beside the result, so that the reducer can file it under the driver and
 * choose the follow-up by the trigger.
 */
export const driverPerformHosEldCalculationsSuccess = makeSimpleActionCreator<
  HosEldCalculationRequest & DriverHosEldCalculationResult
>('DRIVER_PERFORM_HOS_ELD_CALCULATIONS_SUCCESS');

export const driverPerformHosEldCalculationsFailure = makeSimpleActionCreator<{
  readonly driverId: number;
  readonly groupId: number;
  readonly message: string;
  readonly error: unknown;
}>('DRIVER_PERFORM_HOS_ELD_CALCULATIONS_FAILURE');

/**
 * The reducer takes `undefined` as `false`.
 */
export const driverSetShouldPerformHosEldCalculation = makeSimpleActionCreator<boolean | undefined>(
  'DRIVER_SET_SHOULD_PERFORM_HOS_ELD_CALCULATION',
);
