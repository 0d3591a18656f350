import type { QueryName } from '#documents/operations.ts';
import type { DriverEuHosStatusState } from '#driver/eu_hos/driver_eu_hos_status_state.ts';

/** What the page about the live tachograph asks for while it is open. */
export type TachographQuery = Extract<QueryName, `BrixDriverLiveTachograph${string}`>;

export interface HeardEuHosStatus {
  readonly status: DriverEuHosStatusState;
  readonly heardAtMs: number;
}

/** When each of these queries was last answered. Absent for one without an answer since the start. */
export type TachographAnswersState = { readonly [Name in TachographQuery]?: number } & {
  /**
   * By driver. Only the viewed driver's status is asked for, but without a network the app may also show his
   * co-driver's.
   */
  readonly statuses: Readonly<Record<number, HeardEuHosStatus>>;
};

export const initialTachographAnswersState: TachographAnswersState = { statuses: {} };
export const mockTachographAnswersState: TachographAnswersState = {
  BrixDriverLiveTachograph: 1_588_684_420_000,
  statuses: {},
};
