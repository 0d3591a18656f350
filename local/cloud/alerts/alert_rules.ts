/** What an office can be alerted of, and which of its trucks the haulier has set each alert for. */

import type { AlertContact } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import { AlertConditionType, AlertObjectType } from '#fleet/alerts_inbox/alerts_inbox_types.ts';
import type { Activity } from '../../fleet/timetables.ts';

export interface AlertRule {
  /** Of its entry in the filters. */
  readonly name: string;
  readonly conditionType: number;
  readonly objectType: AlertObjectType;
  readonly summary: string;
  /** How many of the office's contacts hear of it. */
  readonly contactCount: number;
  /** The numbers of the units that it watches. */
  readonly units: readonly number[];
  /** When it goes off in a shift: so many minutes into the first step of that kind. */
  readonly during: Activity;
  readonly afterMinutes: number;
  /** Without it, the alert lasts until somebody resolves it. */
  readonly lastsMinutes?: number;
}

const { Device, Widget, Driver: OfDriver, DispatchRoute: OfRoute } = AlertObjectType;

/** Fourteen watches of five shifts each: seventy alerts in any week. */
export const alertRules = {
  idling: {
    name: 'Vehicle Idling',
    conditionType: 10,
    objectType: Device,
    summary: 'Engine idling for more than 30 minutes',
    contactCount: 1,
    units: [102, 113, 131],
    during: 'unload',
    afterMinutes: 30,
    lastsMinutes: 10,
  },
  geofence: {
    name: 'Geofence',
    conditionType: 3,
    objectType: Device,
    summary: 'Left the yard',
    contactCount: 0,
    units: [101, 120, 135],
    during: 'drive',
    afterMinutes: 1,
    lastsMinutes: 1,
  },
  speeding: {
    name: 'Speeding',
    conditionType: 8,
    objectType: Device,
    summary: 'Over the speed limit of a work zone',
    contactCount: 2,
    units: [108, 126],
    during: 'drive',
    afterMinutes: 47,
    lastsMinutes: 4,
  },
  harshEvent: {
    name: 'Harsh Event',
    conditionType: AlertConditionType.HarshEvent,
    objectType: Device,
    summary: 'Harsh braking',
    contactCount: 4,
    units: [117],
    during: 'drive',
    afterMinutes: 64,
  },
  door: {
    name: 'Door Open',
    conditionType: 14,
    objectType: Widget,
    summary: 'Trailer door open for more than 15 minutes',
    contactCount: 1,
    units: [109, 123],
    during: 'unload',
    afterMinutes: 15,
    lastsMinutes: 25,
  },
  restBreak: {
    name: 'Driver Duty Status',
    conditionType: 31,
    objectType: OfDriver,
    summary: 'Went off duty away from the yard',
    contactCount: 3,
    units: [114, 141],
    during: 'rest',
    afterMinutes: 0,
    lastsMinutes: 35,
  },
  lateStop: {
    name: 'Route Stop Late',
    conditionType: 24,
    objectType: OfRoute,
    summary: 'Expected late at the next stop',
    contactCount: 2,
    units: [128],
    during: 'fuel',
    afterMinutes: 8,
  },
} as const satisfies Record<string, AlertRule>;

export type AlertKind = keyof typeof alertRules;

export const alertContacts: readonly AlertContact[] = [
  { firstName: 'Ines', lastName: 'Carter' },
  { firstName: 'Paul', lastName: 'Novak' },
  { firstName: 'Grace', lastName: 'Holt' },
  { firstName: 'Owen', lastName: 'Reyes' },
];
