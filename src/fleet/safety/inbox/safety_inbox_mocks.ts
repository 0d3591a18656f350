/*
 * A sample inbox event without a clip, from which the producers' tests build their rows by putting
 * in another device, time, state and cursor.
 */
import type { SafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_types.ts';

export const mockSafetyInboxEvent: SafetyInboxEvent = {
  cursor: '1-1717419600000',
  deviceId: 1,
  harshEventMs: 1_717_419_600_000,
  coachingState: 'NEEDS_COACHING',
  behaviorLabels: [
    { labelType: 'Braking', labelSource: 'SYSTEM' },
    { labelType: 'LateResponse', labelSource: 'CUSTOMER_USER' },
  ],
  device: { name: 'Unit 104' },
  trip: { driver: { id: 1104, name: 'Denise Walker' } },
  dashcamEvent: null,
  multicamAsset: null,
};
