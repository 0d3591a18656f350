/** Names an event. The time alone doesn't: two vehicles may raise one in the same millisecond. */
export interface SafetyEventId {
  readonly deviceId: number;
  readonly eventMs: number;
}

export function isSameSafetyEvent(a: SafetyEventId | null | undefined, b: SafetyEventId | null | undefined): boolean {
  return !!a && !!b && a.deviceId === b.deviceId && a.eventMs === b.eventMs;
}

export function safetyEventKey({ deviceId, eventMs }: SafetyEventId): string {
  return `${deviceId}-${eventMs}`;
}

/** What an event says the driver did. */
export interface BehaviorLabel {
  /** A label key, or one of a later backend that this program doesn't know. */
  readonly labelType: string;
  readonly labelSource: string;
}
