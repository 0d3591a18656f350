/** What the phone asks about a stop of the truck, and about a restart of its engine. */
import { statusShort } from '#design_system/duty_status/duty_status_entries.ts';
import { driverChangeViewingDriverId } from '#driver/current_drivers/co_driver_actions.ts';
import {
  driverHosSyncDismissAutoDutyDrivingPrompt,
  driverHosSyncDismissAutoDutyEngineRestartPrompt,
  driverShowAutoDutyPromptIfNew,
} from '#driver/hos/prompts/auto_duty_prompt_actions.ts';
import type { SeededRandom } from '#local/seeded_random.ts';
import { worldNowMs } from '#local/world_clock.ts';
import { shownAlertOf } from '../apps/alert_buttons.ts';
import type { Crew } from './road_crew.ts';
import type { RoadLedger } from './road_ledger.ts';
import { isWayOfDriving } from './road_ledger.ts';

/** The driver at the wheel presses any of the buttons, if he is asked. Returns in words what he has said. */
export function answerPrompt(crew: Crew, random: SeededRandom, ledger: RoadLedger): string {
  const { app, atTheWheelId: driverId } = crew;
  if (crew.isTeam) app.dispatch(driverChangeViewingDriverId(driverId));
  while (app.alert) app.press();
  app.dispatch(driverShowAutoDutyPromptIfNew({}));
  const alert = shownAlertOf(app.store)?.content;
  if (alert?.key !== 'bigButton') return 'nothing';
  const countBefore = app.actions.length;
  app.press();
  random.pick(alert.buttons).onPress?.();
  const [answer] = app.actions.slice(countBefore).flatMap((action) => {
    const isAnswer =
      driverHosSyncDismissAutoDutyDrivingPrompt.guard(action) ||
      driverHosSyncDismissAutoDutyEngineRestartPrompt.guard(action);
    return isAnswer ? action.payload : [];
  });
  if (!answer) return 'nothing that counts';
  const { promptedAtMs, createdAtMs, newDutyStatus: dutyStatus } = answer;
  const stays = isWayOfDriving(dutyStatus);
  if (stays) ledger.addEdit(driverId, { startMs: promptedAtMs, endMs: createdAtMs, dutyStatus });
  ledger.addStatus(driverId, worldNowMs(), dutyStatus);
  return `${stays ? 'still ' : ''}${statusShort(dutyStatus)}`;
}
