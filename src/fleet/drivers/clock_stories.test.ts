/*
 * Plays the drivers' clock stories and checks that a manager sees the clocks that each story
 * expects. The app starts at the story's time, and the story is recorded before the manager signs
 * in and opens the driver. `readPage` then turns the subscribed details into texts that can be
 * compared.
 */
import '#test/apps/as_fleet_app.ts';
import { expect, test } from 'vitest';
import { selectFleetHosDetailsSubscriptionResults } from '#fleet/drivers/details/hos_details_selectors.ts';
import { latestViolationsOf, splitHosViolationsDescription } from '#fleet/drivers/hos_violations.ts';
import { RuleIsNotActive } from '#hos_rules/rule_setting_constants.ts';
import { demoDrivers } from '#local/cloud/demo/drivers.ts';
import { durationRoundingModeUp, msToHoursMinutesString } from '#localization/hos_duration_texts.ts';
import { navigateToFleetDriverHosDetails } from '#navigation/navigate_to_fleet_actions.ts';
import type { FleetApp } from '#test/apps/fleet_app.ts';
import { startFleetApp } from '#test/apps/fleet_app.ts';
import type { ClockTexts } from '#test/hours/clock_stories.ts';
import { clockStories, recordStory, startOfStory } from '#test/hours/clock_stories.ts';

function readPage(app: FleetApp): ClockTexts | undefined {
  // The empty object lets the fields be read as undefined while there are no results.
  const { hosLogsSummary: summary, hosAlerts } = app.select(selectFleetHosDetailsSubscriptionResults) ?? {};
  if (!summary) return undefined;
  // A break rule that isn't active gives undefined, which `toEqual` treats like an absent field,
  // so a story may leave `untilBreak` out.
  return {
    drive: msToHoursMinutesString(summary.shiftDriveRemainingMs),
    shift: msToHoursMinutesString(summary.shiftRemainingMs),
    cycle: msToHoursMinutesString(summary.cycleRemainingMs),
    untilBreak:
      summary.timeUntilBreakMs === RuleIsNotActive ? undefined : msToHoursMinutesString(summary.timeUntilBreakMs),
    violations: latestViolationsOf(hosAlerts).map(
      ({ description, totalTimeMs }) =>
        splitHosViolationsDescription(description).violationsHeader +
        msToHoursMinutesString(totalTimeMs, durationRoundingModeUp),
    ),
  };
}

test.each(Object.entries(clockStories))('%s: his manager’s page shows the same clocks', async (_, story) => {
  const app = await startFleetApp({ nowMs: startOfStory(story) });
  recordStory(story);
  await app.signIn('ines');
  app.dispatch(navigateToFleetDriverHosDetails(demoDrivers.maria));
  await app.until(selectFleetHosDetailsSubscriptionResults);
  // A story that names no violations expects none; one that does overrides the empty list.
  expect(readPage(app)).toEqual({ violations: [], ...story.clocks });
});
