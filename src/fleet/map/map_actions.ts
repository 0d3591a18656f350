import { makeSimpleActionCreator } from '#core/actions.ts';

/** Shows the whole fleet; at once, or as soon as its positions are known. */
export const fleetMapCenterFleet = makeSimpleActionCreator<{ readonly waitForLocation: boolean }>(
  'FLEET_MAP_CENTER_FLEET',
  { atOnce: { waitForLocation: false }, whenKnown: { waitForLocation: true } },
);
