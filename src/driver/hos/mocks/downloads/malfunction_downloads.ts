/*
 * Builds one answer for a single driver, with two malfunction records, two diagnostic records and
 * three dated events. Each base record serves twice: spread with further faults raised, and then
 * as it stands, so the second entry of each list reports fewer faults. All objects are made anew
 * on each call, so a changed answer does not carry over to the next.
 */
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import { getDriverId1, getDriverName1, getVehicleId1 } from '#mocks/mock_identities_constants.ts';
import { jan_1_2019_12pm_Pst, jan_2_2019_12am_Pst, jan_3_2019_12am_Pst } from '#mocks/test_instants_constants.ts';

/** An answer of `BrixDriverHosEldMalfunctionIndicator`. Its last two events lie exactly on the start of a day. */
export function testDriverDriverHosEldMalfunctionIndicatorQuerySubscriptionResult() {
  const malfunction = {
    powerFault: false,
    engineSyncFault: true,
    timing: false,
    positioning: true,
    dataRecording: false,
    dataTransfer: false,
    other: false,
  };
  const diagnostic = {
    powerFault: false,
    engineSyncFault: true,
    missingRequiredDataElements: false,
    dataTransfer: false,
    unidentifiedDrivingRecords: false,
    other: false,
  };
  // The mileage follows from the engine hours: 5200 hours give 208000 miles and 5206 give 208240.
  // The date goes into the text of the code alone, while timeMs places the event, so the two
  // arguments have to agree.
  const event = (date: string, timeMs: number, eventCode: number, totalEngineHours: number) => ({
    cmvOrderNumber: 1,
    eLDUsername: getDriverName1(),
    eventCode,
    malfunctionDiagnosticCode: `code on ${date}`,
    totalEngineHours,
    totalVehicleMiles: 40 * totalEngineHours,
    vehicleId: getVehicleId1(),
    baseELDEvent: { sequenceNumber: '12', timeMs },
  });
  return {
    currentDriver: {
      id: getDriverId1(),
      eldMalfunctions: [{ ...malfunction, powerFault: true, dataTransfer: true }, malfunction],
      dataDiagnostics: [
        { ...diagnostic, powerFault: true, missingRequiredDataElements: true, dataTransfer: true },
        diagnostic,
      ],
      hosMalfunctionsAndDiagnosticsList: [
        event('Jan 01 2019', jan_1_2019_12pm_Pst + 3 * MILLISECONDS_IN_HOUR, 1, 5200),
        event('Jan 02 2019', jan_2_2019_12am_Pst, 3, 5206),
        event('Jan 03 2019', jan_3_2019_12am_Pst, 3, 5206),
      ],
    },
  };
}
