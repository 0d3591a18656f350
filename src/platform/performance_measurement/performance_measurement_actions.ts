import { makeSimpleActionCreator } from '#core/actions.ts';

/** Every accepted press starts a measurement named after its control. */
export const globalStartMeasurement = makeSimpleActionCreator<{ readonly measurementId: string }>(
  'GLOBAL_START_MEASUREMENT',
  { mock: { measurementId: 'mock_measurement_id' } },
);
