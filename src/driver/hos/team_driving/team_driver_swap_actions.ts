import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';

/** Proposes that a stretch of recorded driving was the co-driver's. */
export const driverHosSubmitTeamDriverSwap = makePayloadlessActionCreator('DRIVER_HOS_SUBMIT_TEAM_DRIVER_SWAP');

export const driverHosTeamDriverSwapSetPendingCreation = makeSimpleActionCreator<boolean>(
  'DRIVER_HOS_TEAM_DRIVER_SWAP_SET_PENDING_CREATION',
);
