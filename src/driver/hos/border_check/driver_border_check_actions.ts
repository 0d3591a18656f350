/*
 * Defines the action that carries the chosen border region as its payload; the reducer takes that
 * payload over as it stands.
 */
import { makeSimpleActionCreator } from '#core/store/actions.ts';
import type { BorderCheckRegion } from '#driver/hos/border_check/border_check_constants.ts';
import { BorderCheckRegions } from '#driver/hos/border_check/border_check_constants.ts';

export const driverSetBorderCheckRegion = makeSimpleActionCreator<BorderCheckRegion>('DRIVER_SET_BORDER_CHECK_REGION', {
  canadaNorth: BorderCheckRegions.CN,
});
