/*
 * Subtracts the rest already taken from the rest that the driver's Canadian cycle requires, and
 * splits the remainder into texts for hours and minutes. The split makes a new array on each
 * computation, so results are compared by content to keep the reference while the texts stay the
 * same.
 */
import { createSelector, EMPTY_ARRAY } from '#core/store/selectors.ts';
import { areArrayContentsShallowEqual } from '#core/values/shallow_equality.ts';
import {
  selectDriverHosSummaryCurrentConsecutiveRestTakenMs,
  selectDriverHosSummaryShiftConsecutiveRestMs,
} from '#driver/hos/calculations/driver_hos_summary_selectors.ts';
import { canadaCycleResetMs } from '#driver/hos/cycle_changes/cycle_change_rest.ts';
import { selectDriverHosCurrentlyInCanada } from '#driver/hos/geo/driver_hos_geo_selectors.ts';
import { selectDriverCurrentCanadaCycleNumber } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { msToHoursMinutesString } from '#localization/hos_duration_texts.ts';

/** The rest that is still needed before a Canadian cycle starts anew, as hours and minutes; empty when none is. */
export const selectDriverCanadaCycleResetRemainingMs = createSelector(
  'selectDriverCanadaCycleResetRemainingMs',
  selectDriverCurrentCanadaCycleNumber,
  selectDriverHosCurrentlyInCanada,
  selectDriverHosSummaryShiftConsecutiveRestMs,
  selectDriverHosSummaryCurrentConsecutiveRestTakenMs,
  (cycleNumber, isInCanada, shiftRestMs, currentRestMs): readonly string[] => {
    // In Canada the rest of the shift counts, elsewhere the current consecutive rest. A missing
    // value counts as no rest, so the full reset is still due.
    const remainingMs = canadaCycleResetMs(cycleNumber) - ((isInCanada ? shiftRestMs : currentRestMs) ?? 0);
    // With 36 hours required and 10 taken, 26:00 becomes '26' and '00'.
    return remainingMs > 0 ? msToHoursMinutesString(remainingMs).split(':') : EMPTY_ARRAY;
  },
  { outputsAreEqual: areArrayContentsShallowEqual },
);
