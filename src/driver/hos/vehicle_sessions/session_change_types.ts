/** Each change carries its time and the ids of its sessions: done again over a download, it must give the same. */

interface SessionChange {
  readonly orgId: number;
  readonly vehicleId: number;
  readonly timeMs: number;
}

export interface DriverSessionChange extends SessionChange {
  readonly driverId: number;
  readonly sessionUuid: string;
}

export interface DriverSignIn extends DriverSessionChange {
  /** The session of the driver from whom this one takes the vehicle. */
  readonly forceSignOutSessionUuid?: string | null | undefined;
}

export interface PassengerSignIn extends SessionChange {
  readonly driverId: number;
  readonly sessionUUID: string;
}

export interface SteeringWheelChange extends SessionChange {
  readonly oldDriverId: number;
  readonly newDriverId: number;
  readonly oldDriverSessionUUID: string;
  readonly newDriverSessionUUID: string;
  /** The session of the new driver, who was the passenger; '' where he had none. */
  readonly oldPassengerSessionUUID: string;
  /** The session that the old driver begins as the passenger. */
  readonly newPassengerSessionUUID: string;
}
