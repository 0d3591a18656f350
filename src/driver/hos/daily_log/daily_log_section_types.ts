/** The sections under the daily log's chart. Their texts are translated; `rowKind` tells the page which row to draw. */

import type { HosDailyLogRow } from '#driver/hos/daily_log/daily_log_rows.ts';
import type { HosChartRemark } from '#driver/hos/days/hos_chart_types.ts';
import type { HosExemptionRow } from '#driver/hos/exemption_eligibility/exemption_rows.ts';

interface Section<Key extends string, RowKind extends string, Row> {
  readonly key: Key;
  readonly title: string;
  readonly rowKind: RowKind;
  readonly keyExtractor: (row: Row) => string;
  readonly data: readonly Row[];
}

export interface DailyLogViolationRow {
  readonly key: string;
  readonly violationKey: string;
  readonly header: string;
  readonly chartSubmitted: boolean;
  readonly isSelected: boolean;
  readonly testID: string;
}

export interface DailyLogFormRow {
  readonly key: string;
  readonly label: string;
  readonly submitText: string;
  readonly value: string;
  readonly type: 'trailer' | 'shippingIds' | 'vehicleName';
  readonly accessibilityLabel: string;
  readonly testID: string;
}

export interface DailyLogPlainRow {
  readonly key: string;
  readonly header: string;
  readonly subheaders?: readonly string[];
  readonly accessibilityLabel?: string;
  readonly testID?: string;
}

/** Without a remark it is the button that adds one. */
export interface DailyLogRemarkRow {
  readonly remark?: HosChartRemark;
}

export type DailyLogViolationsSection = Section<'violations', 'violation', DailyLogViolationRow>;
export type DailyLogFormsSection =
  Section<'forms', 'form', DailyLogFormRow> | Section<'forms', 'plain', DailyLogPlainRow>;
export interface DailyLogLogsSection extends Section<'logs', 'log', HosDailyLogRow> {
  /** The switch between the day before and after a swap. */
  readonly header?: 'pendingChanges';
}
export type DailyLogRemarksSection = Section<'remarks', 'remark', DailyLogRemarkRow>;
export type DailyLogExemptionsSection =
  Section<'exemptions', 'exemption', HosExemptionRow> | Section<'exemptions', 'plain', DailyLogPlainRow>;
/** Plain rows, but for the one with the key "additionalHours". */
export type DailyLogMoreSection = Section<'more', 'more', DailyLogPlainRow>;

export type DailyLogSection =
  | DailyLogViolationsSection
  | DailyLogFormsSection
  | DailyLogLogsSection
  | DailyLogRemarksSection
  | DailyLogExemptionsSection
  | DailyLogMoreSection;
