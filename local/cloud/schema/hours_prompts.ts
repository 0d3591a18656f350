/** A driver's answers to the prompts about his duty status and his operating zone. */

import {
  updateDutyStatusForDrivingStoppedPrompt,
  updateDutyStatusForEngineRestartPrompt,
} from '#driver/hos/duty_status/duty_status_producers.ts';
import type { AutoDutyPromptAnswer } from '#driver/hos/duty_status/duty_status_types.ts';
import type { DriverHosEldState } from '#driver/hos_state/driver_hos_eld_state.ts';
import type { OperatingZoneChangedPromptEvent } from '#driver/hos_state/driver_hos_eld_types.ts';
import {
  OPERATING_ZONE_CHANGE_ACCEPTED,
  OPERATING_ZONE_CHANGE_PENDING,
  OPERATING_ZONE_CHANGE_REJECTED,
} from '#driver/hos_state/driver_hos_eld_types.ts';
import type { DutyStatusId } from '#hos_rules/duty_status_constants.ts';
import { OFF_DUTY_ID, ON_DUTY_ID, PERSONAL_CONVEYANCE_ID, YARD_MOVE_ID } from '#hos_rules/duty_status_constants.ts';
import { LogTypes } from '#hos_rules/log_type_constants.ts';
import { assertMayActFor } from '../access.ts';
import { flagsOf } from '../demo/driver_app_setup.ts';
import type { ArgsOf, Asker, Resolvers } from '../graphql_schema.ts';
import { changeHours, hoursOf } from '../hours/driver_hours.ts';
import { ownerOf } from '../hours/hours_settings.ts';
import { enterEdit } from '../hours/log_edits.ts';
import { applyProducer, byDriverAt, entryTimeOf, readDutyStatus } from '../hours/phone_producers.ts';
import { assertWasVehicleOfDriver } from '../hours/vehicle_sessions.ts';
import { Refusal } from '../records.ts';

type AnswerInput = Omit<ArgsOf<'BrixDriverHosDismissAutoDutyStillInYMPrompt'>['input'], 'stillInYm'>;
type Choice = Pick<AutoDutyPromptAnswer, 'oldDutyStatus' | 'newDutyStatus' | 'addedLogType'>;

function applyAnswer(
  { driverID: driverId, vehicleID: vehicleId, promptedAtMs, createdAtMs: answeredAtMs }: AnswerInput,
  asker: Asker,
  produce: (state: DriverHosEldState, answer: AutoDutyPromptAnswer) => DriverHosEldState,
  choice: Choice,
): boolean {
  assertMayActFor(driverId, asker);
  if (vehicleId) assertWasVehicleOfDriver(driverId, vehicleId);
  const owner = ownerOf(driverId);
  const createdAtMs = entryTimeOf(driverId, answeredAtMs, asker);
  const answer = {
    ...owner,
    ...choice,
    vehicleId,
    // By a phone whose clock is slow he answers before he was asked.
    promptedAtMs: Math.min(promptedAtMs, createdAtMs),
    createdAtMs,
    hasEnableEditingPreviouslyUnassignedTime: Boolean(flagsOf(owner.orgId).hasEnableEditingPreviouslyUnassignedTime),
  };
  const change = byDriverAt(createdAtMs);
  if (choice.newDutyStatus === choice.oldDutyStatus) {
    const edit = { ...answer, startMs: answer.promptedAtMs, endMs: createdAtMs, dutyStatus: choice.newDutyStatus };
    enterEdit(driverId, { kind: 'own', startMs: edit.startMs, endMs: edit.endMs, edit }, change);
  }
  applyProducer(driverId, change, (state) => produce(state, answer));
  return true;
}

function applyRestartAnswer(
  input: AnswerInput,
  asker: Asker,
  oldDutyStatus: DutyStatusId,
  newDutyStatus: DutyStatusId,
) {
  const addedLogType = LogTypes.EXPLICIT_AUTO_DUTY_PROMPT_DISMISS;
  return applyAnswer(input, asker, updateDutyStatusForEngineRestartPrompt, {
    oldDutyStatus,
    newDutyStatus,
    addedLogType,
  });
}

export const resolvers = {
  Mutation: {
    driverHosDismissAutoDutyStillDrivingPrompt: (
      _: unknown,
      { input }: ArgsOf<'BrixDriverHosDismissAutoDutyStillDrivingPrompt'>,
      asker: Asker,
    ) =>
      applyAnswer(input, asker, updateDutyStatusForDrivingStoppedPrompt, {
        oldDutyStatus: readDutyStatus(input.oldDutyStatus),
        newDutyStatus: readDutyStatus(input.newDutyStatus),
      }),

    driverHosDismissAutoDutyStillInYMPrompt: (
      _: unknown,
      { input }: ArgsOf<'BrixDriverHosDismissAutoDutyStillInYMPrompt'>,
      asker: Asker,
    ) => applyRestartAnswer(input, asker, YARD_MOVE_ID, input.stillInYm ? YARD_MOVE_ID : ON_DUTY_ID),

    driverHosDismissAutoDutyStillInPCPrompt: (
      _: unknown,
      { input }: ArgsOf<'BrixDriverHosDismissAutoDutyStillInPCPrompt'>,
      asker: Asker,
    ) =>
      applyRestartAnswer(input, asker, PERSONAL_CONVEYANCE_ID, input.stillInPc ? PERSONAL_CONVEYANCE_ID : OFF_DUTY_ID),

    operatingZoneChangedPromptShownToDriver(
      _: unknown,
      { lat, lng, ...shown }: ArgsOf<'BrixOperatingZoneChangedPromptShownToDriver'>,
      asker: Asker,
    ) {
      const { driverId, operatingZoneChangedAtMs } = shown;
      assertMayActFor(driverId, asker);
      const events = hoursOf(driverId).operatingZoneChangedPromptEvents;
      if (events.some((event) => event.operatingZoneChangedAtMs === operatingZoneChangedAtMs)) return true;
      const event: OperatingZoneChangedPromptEvent = {
        ...shown,
        orgId: ownerOf(driverId).orgId,
        locLatitude: lat,
        locLongitude: lng,
        driverAction: OPERATING_ZONE_CHANGE_PENDING,
      };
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
      if (driverAction !== OPERATING_ZONE_CHANGE_ACCEPTED && driverAction !== OPERATING_ZONE_CHANGE_REJECTED) {
        throw new Refusal(`There is no answer ${driverAction}`, 'invalid');
      }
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
