/** The questions that find the cable in an organization with tachographs, and the roads through them. */
import type { EuAnswers } from '#fleet/installer/installer_types.ts';
import { HasFmsPort, VehicleMake, VehicleType, VehicleYearGroup } from '#fleet/installer/installer_types.ts';
import { KorvaneFleetPaths } from '#navigation/fleet_paths_constants.ts';

/** "finish" shows the cables, or says that there are none. */
export type EuNextStep = 'year' | 'make' | 'fmsPort' | 'finish';

/**
 * Ties the answer values to the field they belong to, so a vehicle make can't be listed under
 * `hasFmsPort`. In each tuple the value is what gets stored, and the last item is the step that
 * Next takes.
 */
type QuestionAbout<Field extends keyof EuAnswers> = {
  readonly field: Field;
  readonly questionKey: string;
  readonly answers: readonly (readonly [value: EuAnswers[Field], labelKey: string, next: EuNextStep])[];
};

/**
 * Builds one question type per field and then joins them into a union. Passing `keyof EuAnswers`
 * straight to `QuestionAbout` would lose the pairing and let any field take any other field's
 * values.
 */
export type EuQuestion = { [Field in keyof EuAnswers]: QuestionAbout<Field> }[keyof EuAnswers];

/**
 * The answers appear on the page in the order given here. Heavy goods leads to the FMS port
 * question and then finishes. Passenger leads to the year: before2001 finishes at once, while
 * after2001 goes on to the make. No road asks all four questions, so fields off the chosen road
 * are not asked about.
 */
export const euQuestionsByPath: Readonly<Record<string, EuQuestion>> = {
  [KorvaneFleetPaths.installerEuCableVerifyFlowVehicleType]: {
    field: 'vehicleType',
    questionKey: 'fleet-installer-euCableVerifyVehicleTypeQuestion',
    answers: [
      [VehicleType.heavyGoods, 'fleet-installer-euCableVerifyVehicleTypeHeavyGoods', 'fmsPort'],
      [VehicleType.passenger, 'fleet-installer-euCableVerifyVehicleTypePassenger', 'year'],
    ],
  },
  [KorvaneFleetPaths.installerEuCableVerifyFlowYear]: {
    field: 'vehicleYearGroup',
    questionKey: 'fleet-installer-euCableVerifyYearQuestion',
    answers: [
      [VehicleYearGroup.before2001, 'fleet-installer-euCableVerifyYearBefore2001', 'finish'],
      [VehicleYearGroup.after2001, 'fleet-installer-euCableVerifyYearAfter2001', 'make'],
    ],
  },
  [KorvaneFleetPaths.installerEuCableVerifyFlowVehicleMake]: {
    field: 'vehicleMake',
    questionKey: 'fleet-installer-euCableVerifyVehicleMakeQuestion',
    answers: [
      [VehicleMake.mercedesGroup, 'fleet-installer-euCableVerifyVehicleMakeMercedes', 'finish'],
      [VehicleMake.fiatGroup, 'fleet-installer-euCableVerifyVehicleMakeFiatEtc', 'finish'],
      [VehicleMake.VWGroup, 'fleet-installer-euCableVerifyVehicleMakeVWEtc-2', 'finish'],
      [VehicleMake.electricGroup, 'fleet-installer-euCableVerifyVehicleMakeElectric', 'finish'],
      [VehicleMake.other, 'fleet-installer-euCableVerifyVehicleMakeOther', 'finish'],
    ],
  },
  [KorvaneFleetPaths.installerEuCableVerifyFlowHasFmsPort]: {
    field: 'hasFmsPort',
    questionKey: 'fleet-installer-euCableVerifyFMSPortQuestion',
    answers: [
      [HasFmsPort.yesFms, 'fleet-installer-euCableVerifyFMSPortYes', 'finish'],
      [HasFmsPort.noFms, 'fleet-installer-euCableVerifyFMSPortNo', 'finish'],
    ],
  },
};
