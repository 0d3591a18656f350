/*
 * Selects the perf server's address, whether its form field differs from the clean value, and
 * whether selector recomputations are counted.
 */
import { createSelector } from '#core/store/selectors.ts';
import { buildRecord } from '#device/system/build_record.ts';
import { getValue } from '#frame/forms/form_values_selectors.ts';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import { selectGlobalForms } from '#frame/forms/forms_selectors.ts';
import { selectGlobalToggles } from '#frame/toggles/toggles_selectors.ts';

export const PERF_SERVER_URL_FIELD = 'internal.urls.perfServer';

/**
 * isServerReachable needs this to tell a build without a server, which it passes over silently,
 * from an empty address that was entered, which it pings.
 */
export const selectInternalPerfServerUrlIsOverridden = createSelector(
  'selectInternalPerfServerUrlIsOverridden',
  selectGlobalForms,
  (forms) => forms[PERF_SERVER_URL_FIELD] !== cleanFormValue,
);

/**
 * The build's address is read while computing and is no input of the selector; the forms are its
 * only input.
 */
export const selectInternalPerfServerUrl = createSelector('selectInternalPerfServerUrl', selectGlobalForms, (forms) =>
  getValue(PERF_SERVER_URL_FIELD, buildRecord.current.perfServerUrl, forms),
);

export const selectInternalIsMeasuringSelectorCausedRecomputations = createSelector(
  'selectInternalIsMeasuringSelectorCausedRecomputations',
  selectGlobalToggles,
  (toggles) => toggles.isMeasuringSelectorCausedRecomputations,
);
