import { LogTransferTypeEmail, LogTransferTypeWebservice } from '#hos_rules/log_transfer_constants.ts';
import type { DriverTransferLogsRequestType } from '#navigation/driver_paths_constants.ts';

/** In the place of a recipient: the backend knows the address of the Canadian authority. */
export const TRANSPORT_CANADA_RECIPIENT = 'TRANSPORT_CANADA_EMAIL_PLACEHOLDER';

export interface LogTransferByEmail {
  readonly email: string;
  readonly comment: string;
  readonly orgId: number;
  readonly driverId: number;
  readonly borderCheckJurisdiction?: string | undefined;
  readonly emailSender: string;
  readonly shouldEncrypt?: boolean | undefined;
  readonly isCanadaTransfer: boolean;
}

/** The two ways to the authority of the United States, as the backend names them. */
export const dotTransferTypes = {
  emailToDot: LogTransferTypeEmail,
  wirelessWebServices: LogTransferTypeWebservice,
} as const satisfies Partial<Record<DriverTransferLogsRequestType, string>>;

export interface LogTransferToDot {
  readonly requestType: keyof typeof dotTransferTypes;
  /** The code that the inspector has named. */
  readonly comment: string;
  readonly driverId: number;
  readonly endMs: number;
  readonly requestedByOrigin: number;
}
