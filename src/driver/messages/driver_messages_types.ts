/** From the office it has a `senderUserId`, from the driver a `senderDriverId`. */
export interface DriverMessage {
  readonly createdAtMs: number;
  readonly senderUserId: number | null;
  readonly senderDriverId: number | null;
  readonly senderName: string;
  readonly messageBody: string;
}

export interface DriverMessageChannel {
  /** 0 while the driver has read nothing. */
  readonly driverLastMessageReadAtMs: number;
  readonly orgLastMessageReadAtMs: number;
  /** The oldest first. */
  readonly messages: readonly DriverMessage[];
}

export interface DriverMessageSend {
  readonly uuid: string;
  readonly driverId: number;
  readonly messageBody: string;
  readonly sentAtMs: number;
}

export interface SentDriverMessage extends DriverMessage {
  readonly senderDriverId: number;
  /** Uptime (`monotonicMs`): a download that was asked for later has it. */
  readonly arrivedAtUptimeMs: number;
  /** How many of the same text the channel had before. */
  readonly formerCount: number;
}
