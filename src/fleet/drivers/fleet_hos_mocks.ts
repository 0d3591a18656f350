/*
 * Sample drivers for the tests, all derived from one base driver so that each differs just in what
 * its case needs. The copies are shallow: vehicle and location objects are shared between them, so
 * changing one in place would change the others.
 */
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import type { FleetDriverHosDetails } from '#fleet/driver_hours/fleet_hos_types.ts';
import { DRIVING_ID } from '#hos_rules/duty_status_constants.ts';

const MINUTE = MILLISECONDS_IN_MINUTE;

/**
 * Driving has the least time left, so the row reads "0:25 Drive Remaining". The 1080 minutes of
 * cycle are 18 hours, which makes 52 of 70 used.
 */
const summary = {
  currentDutyStatusCode: DRIVING_ID,
  timeInCurrentStatusMs: 85 * MINUTE,
  driverIsOffDuty: false,
  cycleRemainingMs: 1080 * MINUTE,
  cycleTomorrowMs: 570 * MINUTE,
  timeUntilBreakMs: 310 * MINUTE,
  shiftDriveRemainingMs: 25 * MINUTE,
  shiftRemainingMs: 130 * MINUTE,
  drivingInViolationTodayMs: 0,
};

/**
 * The screen tests expect this id, vehicle and address literally, so a change here must be
 * repeated there.
 */
export const mockDriverNearLimit: FleetDriverHosDetails = {
  id: 1104,
  name: 'Denise Walker',
  phone: '3125550304',
  eldExempt: false,
  lastLocationInCanada: false,
  hosLogsSummary: summary,
  hosLogsDetail: [{ cycleSetting: { maxOnHours: 70 } }],
  hosAlerts: [],
  currentVehicle: {
    id: 104,
    name: 'Unit 104',
    location: [
      {
        time: 1_717_419_600_000,
        latitude: 41.5,
        longitude: -88.1,
        formatted: 'I-80, Joliet, IL',
        ecuOrGpsSpeed: 58,
        address: null,
      },
    ],
    associatedTrailers: { trailers: [{ device: { id: 204, name: 'Trailer 204' } }] },
  },
};

/**
 * The used-up driving clock, the 20 minutes in violation and the alert's 20 minutes describe the
 * same event and should change together.
 */
export const mockDriverInViolation: FleetDriverHosDetails = {
  ...mockDriverNearLimit,
  id: 1105,
  name: 'Earl Hutchins',
  hosLogsSummary: { ...summary, shiftDriveRemainingMs: 0, drivingInViolationTodayMs: 20 * MINUTE },
  hosAlerts: [
    {
      endMs: 1_717_477_200_000,
      alerts: [{ description: 'Shift Driving Limit (USA 70 hour / 8 day)', totalTimeMs: 20 * MINUTE }],
    },
  ],
};

/**
 * One driver for each situation: near a limit, in violation, in Canada, and exempt without a
 * vehicle.
 */
export const mockFleetDrivers: readonly FleetDriverHosDetails[] = [
  mockDriverNearLimit,
  mockDriverInViolation,
  { ...mockDriverNearLimit, id: 1106, name: 'Fiona MacLeod', lastLocationInCanada: true },
  { ...mockDriverNearLimit, id: 1147, name: 'Wade Collins', eldExempt: true, currentVehicle: null },
];
