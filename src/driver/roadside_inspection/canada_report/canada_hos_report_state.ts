/*
 * Supplies the empty report that the reducer returns to on sign-out or a change of the viewed
 * driver. The empty lists are spread into it, which carries over both their key order and the same
 * array instances. Object.freeze guards only the top level, so the nested header and lists must be
 * replaced, not changed in place.
 */
import type {
  CanadaHosReportEventLists,
  DriverHosCanadaHosReport,
} from '#driver/roadside_inspection/canada_report/canada_hos_report_types.ts';

/** The lists stand in the order in which events of one instant are numbered. */
export const emptyCanadaHosReportEventLists: CanadaHosReportEventLists = {
  loginLogoutEvents: [],
  certificationEvents: [],
  engineActivityEvents: [],
  dutyStatusEvents: [],
  intermediateLogEvents: [],
  specialDrivingEvents: [],
  malfunctionDiagnosticEvents: [],
  cycleChangeEvents: [],
  deferralOffDutyEvents: [],
  operatingZoneChangeEvents: [],
  additionalHoursEvents: [],
  unassignedDriverDutyStatusEvents: [],
  unassignedDriverIntermediateLogEvents: [],
  unassignedDriverEngineActivityEvents: [],
  unassignedDriverMalfunctionDiagnosticEvents: [],
};

/** Never stored: without a network the duty statuses come from the logs, which are. */
export const initialDriverHosCanadaHosReportState: DriverHosCanadaHosReport = Object.freeze({
  ...emptyCanadaHosReportEventLists,
  initialSequenceNumber: 0,
  lastVehicle: { vehicleAssignments: [] },
  header: {
    eld: { id: '', authentication: '', certification: '', provider: '' },
    currentEldLocationMetadata: null,
    currentTotalDistance: 0,
    currentTotalEngineHours: 0,
    formattedDetailsByDay: [],
  },
  allEngineActivityForVehicles: [],
});

/**
 * The header is spread again because the outer spread is shallow: giving only eld would drop the
 * distances, the engine hours and the days.
 */
export const mockDriverHosCanadaHosReportState: DriverHosCanadaHosReport = {
  ...initialDriverHosCanadaHosReportState,
  header: {
    ...initialDriverHosCanadaHosReportState.header,
    eld: { id: 'sample', authentication: 'sample', certification: 'sample', provider: 'sample' },
  },
};
