/** A driver's answers to the prompts about his duty status and his operating zone. */

import { isRange } from '#driver/hos/logs/log_type.ts';
import { hasAnsweredPrompt, hasLostWheel } from '#driver/hos/prompts/prompt_answers.ts';
import type { OperatingZoneChangedPromptEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  OPERATING_ZONE_CHANGE_ACCEPTED,
  OPERATING_ZONE_CHANGE_PENDING,
  OPERATING_ZONE_CHANGE_REJECTED,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import {
  DRIVING_STATES,
  OFF_DUTY_ID,
  ON_DUTY_ID,
  PERSONAL_CONVEYANCE_ID,
  YARD_MOVE_ID,
} from '#hos_rules/duty_status_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';
import { assertMayActFor } from '../access.ts';
import { flagsOf } from '../demo/driver_app_setup.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { changeHours, hoursOf } from '../hours/driver_hours.ts';
import { ownerOf } from '../hours/hours_settings.ts';
import { enterEdit } from '../hours/log_edits.ts';
import { addDriverLog, byDriverAt, entryTimeOf, phoneOf, readDutyStatus } from '../hours/phone_producers.ts';
import { assertWasVehicleOfDriver } from '../hours/vehicle_sessions.ts';
import { Refusal } from '../records.ts';

/**
 * The part that the three duty status prompts share. Each has its own field for the choice, which
 * its resolver turns into a duty status before it calls applyAnswer.
 */
type AnswerInput = Omit<ArgsOf<'BrixDriverHosDismissAutoDutyStillInYMPrompt'>['input'], 'stillInYm'>;
const AFTER_RESTART = LogTypes.EXPLICIT_AUTO_DUTY_PROMPT_DISMISS;

/**
 * Turns an answer into a log entry at the time of the answer. If the driver stays in a driving
 * state, the time since the prompt is first rewritten to that status. Answers that no longer apply
 * are accepted without any change to the log.
 */
function applyAnswer(
  { driverID: driverId, vehicleID: vehicleId, promptedAtMs, createdAtMs: answeredAtMs }: AnswerInput,
  asker: Asker,
  dutyStatus: DutyStatusId,
  addedLogType?: number,
): boolean {
  assertMayActFor(driverId, asker);
  // Both checks throw, so nothing is written for a driver or vehicle that fails them.
  if (vehicleId) assertWasVehicleOfDriver(driverId, vehicleId);
  const owner = ownerOf(driverId);
  const endMs = entryTimeOf(driverId, answeredAtMs, asker);
  // The driver may have answered on another phone, of which this one didn't know. His edits of the log are no answer.
  const { hosLogs, sessions } = hoursOf(driverId);
  // Looks strictly between the prompt and this answer. For a prompt at 100 and an answer at 200,
  // an entry at 150 can count, but those at 100 and 200 can't. The latter keeps an entry at the
  // very time of this answer from counting as an earlier one.
  const hasAnsweredBefore = hosLogs.some(
    (log) =>
      promptedAtMs < log.logAtMs &&
      log.logAtMs < endMs &&
      !isRange(log.logType ?? 0) &&
      hasAnsweredPrompt(log, dutyStatus),
  );
  // True and not an error, since the phone's message has been dealt with even though no entry is
  // made.
  if (hasAnsweredBefore || hasLostWheel(sessions, { status: dutyStatus, promptedAtMs, answeredAtMs: endMs }))
    return true;
  // A driver who stays in his status takes back what the device has recorded since it asked him.
  if (DRIVING_STATES.includes(dutyStatus)) {
    // By the clock of a phone that is slow, the answer comes before the question.
    const range = { startMs: Math.min(promptedAtMs, endMs), endMs };
    // A prompt at 1000 answered at 1300 gives a range of 1000 to 1300. If the slow clock puts the
    // answer at 960, the range is 960 to 960, so its start never lies after its end.
    const edit = {
      ...owner,
      ...range,
      dutyStatus,
      addedLogType,
      createdAtMs: endMs,
      hasEnableEditingPreviouslyUnassignedTime: Boolean(flagsOf(owner.orgId).hasEnableEditingPreviouslyUnassignedTime),
    };
    // Comes before the new entry: the edit covers the time up to endMs, and the entry then carries
    // the status on from there.
    enterEdit(driverId, { kind: 'own', ...range, edit }, byDriverAt(endMs), phoneOf(asker));
  }
  // The yard move and personal conveyance prompts bring a log type of their own. The still-driving
  // prompt brings none and gets a plain duty change.
  const logType = addedLogType ?? LogTypes.EXPLICIT_DUTY_CHANGE;
  addDriverLog(driverId, { logAtMs: endMs, dutyStatus, logType, vehicleId });
  return true;
}

export const resolvers = {
  Mutation: {
    // The driver picks the new status himself, so it has to be read from the input. The two
    // prompts below only have a yes or no.
    driverHosDismissAutoDutyStillDrivingPrompt: (
      _: unknown,
      { input }: ArgsOf<'BrixDriverHosDismissAutoDutyStillDrivingPrompt'>,
      asker: Asker,
    ) => applyAnswer(input, asker, readDutyStatus(input.newDutyStatus)),

    // Yes keeps the yard move and no puts the driver on duty. The counterpart for personal
    // conveyance puts him off duty instead.
    driverHosDismissAutoDutyStillInYMPrompt: (
      _: unknown,
      { input }: ArgsOf<'BrixDriverHosDismissAutoDutyStillInYMPrompt'>,
      asker: Asker,
    ) => applyAnswer(input, asker, input.stillInYm ? YARD_MOVE_ID : ON_DUTY_ID, AFTER_RESTART),

    driverHosDismissAutoDutyStillInPCPrompt: (
      _: unknown,
      { input }: ArgsOf<'BrixDriverHosDismissAutoDutyStillInPCPrompt'>,
      asker: Asker,
    ) => applyAnswer(input, asker, input.stillInPc ? PERSONAL_CONVEYANCE_ID : OFF_DUTY_ID, AFTER_RESTART),

    operatingZoneChangedPromptShownToDriver(
      _: unknown,
      { lat, lng, ...shown }: ArgsOf<'BrixOperatingZoneChangedPromptShownToDriver'>,
      asker: Asker,
    ) {
      const { driverId, operatingZoneChangedAtMs } = shown;
      assertMayActFor(driverId, asker);
      const events = hoursOf(driverId).operatingZoneChangedPromptEvents;
      // The time of the zone change names the event. A prompt that is reported again, perhaps
      // after it was answered, must not add a second event or set the first back to pending.
      if (events.some((event) => event.operatingZoneChangedAtMs === operatingZoneChangedAtMs)) return true;
      const event: OperatingZoneChangedPromptEvent = {
        ...shown,
        orgId: ownerOf(driverId).orgId,
        locLatitude: lat,
        locLongitude: lng,
        driverAction: OPERATING_ZONE_CHANGE_PENDING,
      };
      // Sorts a copy, so the stored list isn't changed in place. A report that comes late still
      // lands in the order of the zone changes.
      const ascending = [...events, event].sort((a, b) => a.operatingZoneChangedAtMs - b.operatingZoneChangedAtMs);
      changeHours(driverId, () => ({ operatingZoneChangedPromptEvents: ascending }));
      return true;
    },

    operatingZoneChangedPromptConfirmedByDriver(
      _: unknown,
      answer: ArgsOf<'BrixOperatingZoneChangedPromptConfirmedByDriver'>,
      asker: Asker,
    ) {
      const { driverId, operatingZoneChangedAtMs, promptConfirmedAtMs, driverAction } = answer;
      assertMayActFor(driverId, asker);
      // Pending is no answer, so a prompt can't be put back into that state through this mutation.
      if (driverAction !== OPERATING_ZONE_CHANGE_ACCEPTED && driverAction !== OPERATING_ZONE_CHANGE_REJECTED) {
        throw new Refusal(`There is no answer ${driverAction}`, 'invalid');
      }
      // Only the event with the same change time gets the answer. If there is none, the list keeps
      // its content and the reply is still true. A later answer replaces an earlier one.
      changeHours(driverId, ({ operatingZoneChangedPromptEvents: events }) => ({
        operatingZoneChangedPromptEvents: events.map((event) =>
          event.operatingZoneChangedAtMs === operatingZoneChangedAtMs
            ? { ...event, promptConfirmedAtMs, driverAction }
            : event,
        ),
      }));
      return true;
    },
  },
} satisfies Resolvers;
