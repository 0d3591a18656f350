import { makeTable } from '../records.ts';

/** What the maker tells every driver in a banner, such as a coming maintenance. The demo begins without any. */
export interface DriverAppSystemMessage {
  readonly id: number;
  readonly title?: string;
  readonly message: string;
  readonly visibleAt?: number;
  readonly visibleUntil?: number;
}

export const driverAppSystemMessages = makeTable<DriverAppSystemMessage>('system message');
