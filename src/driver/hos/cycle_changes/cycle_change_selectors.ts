/*
 * Answers whether the driver may change his Canadian cycle at this minute. The logs are converted
 * in one selector and the rest rule is applied in a second, which also takes the clock and the
 * current cycle.
 */
import { createSelector } from '#core/store/selectors.ts';
import { driverAllowedToCycleChange } from '#driver/hos/cycle_changes/cycle_change_rest.ts';
import { selectDriverHosLogs } from '#driver/hos/logs/driver_hos_logs_selectors.ts';
import { convertHosLogsToCommonHosLogEntries } from '#driver/hos/logs/hos_log_entry.ts';
import { selectDriverCurrentCanadaCycleNumber } from '#driver/hos/rules/driver_hos_rulesets_selectors.ts';
import { selectGlobalNowMsWithMinutesPrecision } from '#frame/clocks/heartbeat_selectors.ts';

/** Apart from the rule, which follows the clock: the whole history is not converted anew every minute. */
const selectLogEntries = createSelector(
  'selectDriverHosLogEntriesForCycleChange',
  selectDriverHosLogs,
  (logs) => logs && convertHosLogsToCommonHosLogEntries(logs),
);

/**
 * Without logs the answer is false, since nothing shows that he has rested. A list of logs without
 * any driving gives true instead, by the rule itself.
 */
export const selectDriverCanPerformCanadaCycleChange = createSelector(
  'selectDriverCanPerformCanadaCycleChange',
  selectLogEntries,
  selectGlobalNowMsWithMinutesPrecision,
  selectDriverCurrentCanadaCycleNumber,
  (entries, nowMs, currentCycle) => (entries ? driverAllowedToCycleChange(entries, nowMs, currentCycle) : false),
);
