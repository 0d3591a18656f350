import type { DispatchManualEventType } from '#driver/dispatch/dispatch_constants.ts';
import type { DispatchRoute } from '#driver/dispatch/dispatch_types.ts';
import type { DriverMessage } from '#driver/messages/driver_messages_types.ts';

/** In the shape in which the phone holds it. What depends on the present time is worked out when somebody asks. */
export interface RouteRecord extends DispatchRoute {
  readonly organizationId: number;
  readonly driverId: number | null;
  /** What has happened on it, in the order in which the cloud has heard of it. */
  readonly history: readonly RouteHappening[];
}

export interface RouteHappening {
  readonly kind: DispatchManualEventType | 'geofenceEntry' | 'geofenceExit';
  /** 0 for the start and the end of the route. */
  readonly dispatchJobId: number;
  readonly atMs: number;
  /** When the driver said it, by which a repeat is known; 0 for what the truck did. */
  readonly clientCreatedAtMs: number;
}

export interface ChannelRecord {
  /** The driver's. */
  readonly id: number;
  readonly driverLastMessageReadAtMs: number;
  /** When the driver set that mark. */
  readonly driverLastMessageSeenAtMs?: number;
  readonly orgLastMessageReadAtMs: number;
}

export interface CloudMessage extends DriverMessage {
  readonly id: string;
  /** The driver in whose channel the message is. */
  readonly driverId: number;
  /** By its sender's clock. */
  readonly sentAtMs: number;
  /** The office may not read it. */
  readonly isRedacted?: boolean;
}
