import type { ResultOf } from '#documents/operations.ts';
import type { ViolationSummary } from '#hos_rules/violation_status.ts';

/** A driver's clocks as the backend has worked them out. One that doesn't apply to him is -1. */
export interface FleetHosSummary extends Omit<ViolationSummary, 'eldExempt'> {
  readonly currentDutyStatusCode?: number | null;
}

/** The violations of one day. */
export interface FleetHosAlerts {
  readonly endMs: number;
  readonly alerts: readonly FleetHosAlert[];
}

export interface FleetHosAlert {
  /** "Shift Driving Limit (USA 70 hour / 8 day)" */
  readonly description: string;
  readonly totalTimeMs: number;
}

export interface FleetListedDriver {
  readonly id: number;
  readonly name: string;
  readonly eldExempt: boolean;
  readonly currentVehicle?: {
    readonly id: number;
    readonly name: string;
    readonly location?: readonly { readonly formatted?: string | null }[] | null;
  } | null;
  readonly hosLogsSummary?: FleetHosSummary | null;
  readonly hosAlerts?: readonly FleetHosAlerts[] | null;
  readonly lastLocationInCanada: boolean;
}

type DownloadedDetails = NonNullable<ResultOf<'BrixFleetDriverHosDetails'>['driver']>;

export interface FleetDriverHosDetails extends Omit<DownloadedDetails, 'hosLogs'> {
  readonly lastLocationInCanada: boolean;
}
