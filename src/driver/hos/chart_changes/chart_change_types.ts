import type { CivilDate } from '#core/time/civil_date.ts';
import type { DriverHosChartsSyncedActionType } from '#driver/hos/days/hos_chart_change_constants.ts';
import type { HosChart } from '#driver/hos/days/hos_chart_types.ts';
import type { HosLog } from '#driver/hos/logs/hos_log_types.ts';

/** One element of the charts mutation's `actionsString`. */
export interface SyncedChartAction {
  readonly type: DriverHosChartsSyncedActionType;
  readonly payload: object;
}

/** The chart as the screen showed it. It is stored where the driver has none for that day yet. */
export interface ChartData {
  /** After a restart a waiting change is plain JSON, and the date has no methods. */
  readonly chart: HosChart & { readonly civilDate?: unknown };
  /** The log of a certified day, as the driver saw it: see `describeSignedDay`. */
  readonly signedLogs?: readonly SignedLog[];
  /**
   * When the driver signed, the phone had no network or had only just started: it lacked what the backend had long
   * known.
   */
  readonly isSignedBlind?: boolean;
  /**
   * For a new day: the trailers or shipping ids that the driver had dropped before it began. Undefined in a change of
   * an older version.
   */
  readonly droppedNames?: readonly string[] | undefined;
}

export type SignedLog = Pick<HosLog, 'logAtMs' | 'dutyStatus' | 'annotation'>;

export interface ChartChange {
  readonly driverId: number;
  readonly dayStartMs: number;
  readonly chartData: ChartData;
}

interface ChartListUpdate extends ChartChange {
  /** False when a driver made the change. */
  readonly isAuto: boolean;
}

export interface ChartTrailerUpdate extends ChartListUpdate {
  readonly trailerName: string;
}

export interface ChartShippingDocsUpdate extends ChartListUpdate {
  /** The ids, separated by commas. */
  readonly shippingDocs: string;
}

export interface ChartFieldEdit {
  readonly type: 'trailer' | 'shippingIds';
  readonly newValue: string;
  readonly driverId: number;
  readonly isAuto: boolean;
}

/** Invalid, and without a chart, where the selected date has none. */
export interface SelectedChartFieldEdit extends Omit<ChartFieldEdit, 'type'> {
  readonly type: ChartFieldEdit['type'] | 'invalid';
  readonly dayStartMs: number;
  readonly chart?: (HosChart & { readonly civilDate: CivilDate }) | undefined;
}

export interface ChartRemarkCreation extends ChartChange {
  readonly remarkId: number;
  readonly timeMs: number;
  readonly notes: string;
}

/** In the backend's spelling. */
export interface DeferralOffDutyUpdate {
  readonly DayOneConfirmationMs?: number | undefined;
  readonly DeferralDurationMs?: number | undefined;
  readonly DayTwoConfirmationMs?: number | undefined;
  readonly DayTwoPromptShown?: boolean | undefined;
}

/** A claim or its withdrawal. The backend also makes a remark of it. */
export interface ChartExemptionUpdate extends ChartRemarkCreation {
  readonly exemptionType: number;
  readonly enabled: boolean;
  readonly shortHaulType: number;
  readonly deferralOffDutyMetadata?: DeferralOffDutyUpdate | undefined;
}

export interface ChartsCertification {
  readonly driverId: number;
  readonly dayStartMsList: readonly number[];
  /** One for each day, in the same order. */
  readonly chartData: readonly ChartData[];
}

/** The driver's yes or no to the pending edit that starts at `startMs`. */
export interface CarrierEditDecision {
  readonly startMs: number;
  readonly endMs: number;
  readonly currentStatusCode: number;
  readonly pendingStatusCode: number;
  readonly currentVehicleId: number;
  readonly pendingVehicleId: number;
  readonly accept: boolean;
  readonly teamDriverSwapUuid?: string | undefined;
}

export interface CarrierEditsAnswer {
  /** The id of the queued change. */
  readonly uuid: string;
  readonly driverId: number;
  readonly orgId: number;
  readonly groupId: number;
  /** What is sent. Of the edits of one swap it holds the first. */
  readonly input: {
    readonly driverId: number;
    readonly orgId: number;
    readonly groupId: number;
    readonly requestedAtMs: number;
    readonly pendingCarrierEdits: readonly CarrierEditDecision[];
  };
  /** The swaps' other edits. */
  readonly collapsedTeamDriverSwapCarrierEdits?: readonly CarrierEditDecision[] | undefined;
}
