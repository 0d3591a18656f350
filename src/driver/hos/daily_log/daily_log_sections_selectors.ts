/** What the daily log lists under its chart. */

import { selectDriverLanguage } from '#accounts/driver_current_drivers_selectors.ts';
import { createSelector } from '#core/store/selectors.ts';
import { truthyGuard } from '#core/values/lists.ts';
import { selectDriverHosViolationPropsForSelectedChartDate } from '#driver/hos/charts/chart_annotations_selectors.ts';
import {
  selectDriverHosIsSubmittedForSelectedChart,
  selectDriverHosRemarksForSelectedChart,
  selectDriverHosShippingIdsForSelectedChartDate,
} from '#driver/hos/charts/selected_chart_selectors.ts';
import {
  selectDriverHosDailyLogPageShouldShowPendingChangesView,
  selectDriverHosDailyLogRowPropsForSelectedChartDate,
} from '#driver/hos/daily_log/daily_log_rows_selectors.ts';
import type {
  DailyLogExemptionsSection,
  DailyLogFormRow,
  DailyLogFormsSection,
  DailyLogLogsSection,
  DailyLogMoreSection,
  DailyLogPlainRow,
  DailyLogRemarksSection,
  DailyLogSection,
  DailyLogViolationsSection,
} from '#driver/hos/daily_log/daily_log_section_types.ts';
import { selectDriverHosDailyLogSelectedViolationKey } from '#driver/hos/daily_log/driver_hos_daily_log_selectors.ts';
import {
  selectDriverHosChartIsViewingChartForToday,
  selectDriverHosTimezoneForSelectedChartDate,
} from '#driver/hos/days/chart_date_selectors.ts';
import { selectDriverHosFeatureCanadaEldEnabled } from '#driver/hos/duty_status/driver_hos_duty_status_features_selectors.ts';
import { selectDriverHosDailyLogExemptionRowsInfo } from '#driver/hos/exemption_eligibility/exemption_rows_selectors.ts';
import { selectDriverHosRulesetForChartDay } from '#driver/hos/rules/ruleset_description_selectors.ts';
import { selectDriverHosSettingsCanadaHosEnabled } from '#driver/hos_state/driver_hos_settings_selectors.ts';
import { selectDriverOrgEditCertifiedHosLogsEnabled } from '#driver/organization/driver_organization_selectors.ts';
import { selectDriverHosTrailerForSelectedChartDate } from '#driver/trailers/trailer_log_selectors.ts';
import { selectDriverCurrentVehicle } from '#driver/vehicles/driver_vehicles_selectors.ts';
import { translate } from '#localization/translate.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

const ownKey = ({ key }: { readonly key: string }) => key;

export const selectDriverHosDailyLogPageViolationsSection = createSelector(
  'selectDriverHosDailyLogPageViolationsSection',
  selectDriverLanguage,
  selectDriverHosIsSubmittedForSelectedChart,
  selectDriverHosViolationPropsForSelectedChartDate,
  selectDriverHosDailyLogSelectedViolationKey,
  (language, chartSubmitted, violations, selectedKey): DailyLogViolationsSection | undefined => {
    if (!violations?.length) return undefined;
    const data = violations.map(({ key, Description }) => ({
      key,
      violationKey: key,
      header: Description,
      chartSubmitted,
      isSelected: key === selectedKey,
      testID: `driver-daily-log-page-violation-row-${key}`,
    }));
    const title = translate(language, 'reusable-noun-violations-2');
    return { key: 'violations', title, rowKind: 'violation', keyExtractor: ownKey, data };
  },
);

const formFields = {
  trailer: { labelKey: 'reusable-noun-trailer', control: 'trailer' },
  shippingIds: { labelKey: 'hos-label-shippingIds', control: 'shippingId' },
  vehicleName: { labelKey: 'hos-label-vehicleName', control: 'vehicle' },
} as const satisfies Record<DailyLogFormRow['type'], { labelKey: TranslationKey; control: string }>;

function makeFormRow(
  language: string,
  type: DailyLogFormRow['type'],
  value: string,
  submitKey: TranslationKey,
): DailyLogFormRow {
  const { labelKey, control } = formFields[type];
  return {
    key: `${type}-edit`,
    label: translate(language, labelKey),
    submitText: translate(language, submitKey),
    value,
    type,
    accessibilityLabel: `driverHosDailyLogPage_${control}_button`,
    testID: `driver-hos-daily-log-page-${control}-button`,
  };
}

function asReadOnly({ type, label, value, accessibilityLabel }: DailyLogFormRow): DailyLogPlainRow {
  return { key: type, header: label, subheaders: [value || '-'], accessibilityLabel };
}

export const selectDriverHosDailyLogPageFormsSection = createSelector(
  'selectDriverHosDailyLogPageFormsSection',
  selectDriverLanguage,
  selectDriverHosIsSubmittedForSelectedChart,
  selectDriverOrgEditCertifiedHosLogsEnabled,
  selectDriverHosTrailerForSelectedChartDate,
  selectDriverHosShippingIdsForSelectedChartDate,
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverCurrentVehicle,
  (language, isSubmitted, mayEditCertified, trailer, shippingIds, hasCanadaEld, vehicle): DailyLogFormsSection => {
    const submitKey = isSubmitted ? 'hos-recertify-logs-save' : 'reusable-verb-save';
    const rows = [
      makeFormRow(language, 'trailer', trailer, submitKey),
      makeFormRow(language, 'shippingIds', shippingIds, submitKey),
    ];
    if (isSubmitted && !mayEditCertified) {
      const title = translate(language, 'reuseable-noun-forms-2');
      return { key: 'forms', title, rowKind: 'plain', keyExtractor: ownKey, data: rows.map(asReadOnly) };
    }
    if (hasCanadaEld && vehicle)
      rows.push(makeFormRow(language, 'vehicleName', vehicle.name ?? '', 'reusable-verb-save'));
    const title = translate(language, 'reuseable-noun-forms');
    return { key: 'forms', title, rowKind: 'form', keyExtractor: ownKey, data: rows };
  },
);

export const selectDriverHosDailyLogPageLogsSection = createSelector(
  'selectDriverHosDailyLogPageLogsSection',
  selectDriverLanguage,
  selectDriverHosDailyLogRowPropsForSelectedChartDate,
  selectDriverHosDailyLogPageShouldShowPendingChangesView,
  (language, rows, hasPendingChanges): DailyLogLogsSection | undefined => {
    if (!rows?.length) return undefined;
    return {
      key: 'logs',
      title: translate(language, 'reusable-noun-logs-2'),
      rowKind: 'log',
      keyExtractor: ({ log, dutyStatus, isPendingLog }) => `${log.id}-${dutyStatus?.Id}-${log.logAtMs}-${isPendingLog}`,
      data: rows,
      ...(hasPendingChanges && { header: 'pendingChanges' }),
    };
  },
);

export const selectDriverHosDailyLogPageRemarksSection = createSelector(
  'selectDriverHosDailyLogPageRemarksSection',
  selectDriverLanguage,
  selectDriverHosRemarksForSelectedChart,
  (language, remarks): DailyLogRemarksSection => ({
    key: 'remarks',
    title: translate(language, 'reusable-noun-remarks'),
    rowKind: 'remark',
    keyExtractor: ({ remark }) => (remark ? String(remark.id) : 'add-remark'),
    data: [...remarks.map((remark) => ({ remark })), {}],
  }),
);

export const selectDriverHosDailyLogPageExemptionsSection = createSelector(
  'selectDriverHosDailyLogPageExemptionsSection',
  selectDriverLanguage,
  selectDriverHosIsSubmittedForSelectedChart,
  selectDriverHosDailyLogExemptionRowsInfo,
  (language, isSubmitted, rows): DailyLogExemptionsSection => {
    const head = { key: 'exemptions', title: translate(language, 'reusable-noun-exemptions') } as const;
    if (rows.length > 0) return { ...head, rowKind: 'exemption', keyExtractor: ({ rowKey }) => rowKey, data: rows };
    const header = isSubmitted
      ? translate(language, 'hos-exemptionButtonsPlaceholder-noneClaimed-2')
      : `(${translate(language, 'hos-exemptionButtonsPlaceholder-noneAvailable')})`;
    return { ...head, rowKind: 'plain', keyExtractor: ownKey, data: [{ key: 'no-exemption-rows', header }] };
  },
);

/** In Canada a driver adds the hours of past days that this device didn't record. */
export const selectDriverHosDailyLogPageIsAdditionalHoursButtonEnabled = createSelector(
  'selectDriverHosDailyLogPageIsAdditionalHoursButtonEnabled',
  selectDriverHosFeatureCanadaEldEnabled,
  selectDriverHosSettingsCanadaHosEnabled,
  selectDriverHosChartIsViewingChartForToday,
  (hasCanadaEld, hasCanadaHos, isToday) => hasCanadaEld && hasCanadaHos && !isToday,
);

export const selectDriverHosDailyLogPageMoreSection = createSelector(
  'selectDriverHosDailyLogPageMoreSection',
  selectDriverLanguage,
  selectDriverHosTimezoneForSelectedChartDate,
  selectDriverHosRulesetForChartDay,
  selectDriverHosDailyLogPageIsAdditionalHoursButtonEnabled,
  (language, timezone, ruleset, hasAdditionalHours): DailyLogMoreSection => {
    const makeRow = (key: string, headerKey: TranslationKey, value: string) => ({
      key,
      header: translate(language, headerKey),
      subheaders: [value],
      testID: `driver-hos-daily-log-more-section-${key}`,
    });
    const data = [
      makeRow('ruleset', 'reusable-noun-ruleset', ruleset),
      makeRow('timezone', 'reusable-noun-timezone', timezone),
      ...(hasAdditionalHours ? [{ key: 'additionalHours', header: '', subheaders: [] }] : []),
    ];
    return {
      key: 'more',
      title: translate(language, 'reusable-noun-more'),
      rowKind: 'more',
      keyExtractor: ownKey,
      data,
    };
  },
);

export const selectDriverHosDailyLogPageAllSections = createSelector(
  'selectDriverHosDailyLogPageAllSections',
  selectDriverHosDailyLogPageViolationsSection,
  selectDriverHosDailyLogPageFormsSection,
  selectDriverHosDailyLogPageLogsSection,
  selectDriverHosDailyLogPageRemarksSection,
  selectDriverHosDailyLogPageExemptionsSection,
  selectDriverHosDailyLogPageMoreSection,
  (...sections): readonly DailyLogSection[] => sections.filter(truthyGuard),
);
