import { makePayloadlessActionCreator, makeSimpleActionCreator } from '#core/store/actions.ts';
import type { DvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { mockDvirFormState } from '#driver/dvirs/form/dvir_form_state.ts';
import { DvirInspectionType, DvirTargetType, VehicleSafety } from '#driver/dvirs/model/dvir_constants.ts';
import type { DvirChecklistKind, DvirTarget } from '#driver/dvirs/model/dvir_form_types.ts';

/** "Create DVIR": asks what has to be asked, and then for the target. */
export const driverBeginDvir = makePayloadlessActionCreator('DRIVER_BEGIN_DVIR');

/** Opens the form for this target, without any question: an empty one, or the one that the driver has begun. */
export const driverSetDvirTarget = makeSimpleActionCreator<DvirTarget>('DRIVER_SET_DVIR_TARGET', {
  vehicle: { type: DvirTargetType.vehicle, instanceId: 1, instanceName: 'Truck 17' },
  trailer: { type: DvirTargetType.trailer, instanceId: 2, instanceName: 'T100' },
  tractorAndTrailer: { type: DvirTargetType.tractorAndTrailer, instanceId: 1, instanceName: 'Truck 17' },
});

export const driverStartDvirForm = makeSimpleActionCreator<DvirFormState>('DRIVER_START_DVIR_FORM', {
  preTrip: mockDvirFormState,
});

export const driverDvirSetPreviousDefectPhotos = makeSimpleActionCreator<DvirFormState['previousDefectPhotos']>(
  'DRIVER_DVIR_SET_PREVIOUS_DEFECT_PHOTOS',
  { none: {} },
);

/** What the backend knows of the vehicle, for the fields that are still empty. */
export const driverFillInDvirReadings = makeSimpleActionCreator<DvirFormState['readings']>(
  'DRIVER_FILL_IN_DVIR_READINGS',
  { place: { location: '1200 Harbor Road, Chicago' } },
);

export const driverSetDvirVin = makeSimpleActionCreator<string>('DRIVER_SET_DVIR_VIN', { vin: '1M8GDM9AXKP042788' });
export const driverSetDvirLicensePlate = makeSimpleActionCreator<string>('DRIVER_SET_DVIR_LICENSE_PLATE', {
  plate: 'KV 017',
});
export const driverSetDvirLocation = makeSimpleActionCreator<string>('DRIVER_SET_DVIR_LOCATION', {
  address: '1200 Harbor Road, Chicago',
});
export const driverSetDvirTrailerName = makeSimpleActionCreator<string>('DRIVER_SET_DVIR_TRAILER_NAME', {
  name: 'T100',
});
export const driverSetDvirOdometerMeters = makeSimpleActionCreator<number | undefined>(
  'DRIVER_SET_DVIR_ODOMETER_METERS',
  { reading: 500_000_000, none: undefined },
);
export const driverSetDvirInspectionType = makeSimpleActionCreator<DvirInspectionType>(
  'DRIVER_SET_DVIR_INSPECTION_TYPE',
  DvirInspectionType,
);
export const driverSetDvirFormVehicleSafety = makeSimpleActionCreator<VehicleSafety>(
  'DRIVER_SET_DVIR_FORM_VEHICLE_SAFETY',
  VehicleSafety,
);

export interface DvirAnswer {
  readonly key: string;
  /** Absent: the answer is taken back, with its comment and photos. */
  readonly hasDefect?: boolean | undefined;
}

const mockAnswers = { defect: { key: '18', hasDefect: true }, takenBack: { key: '18' } };

export const driverSetDvirFormHasVehicleDefect = makeSimpleActionCreator<DvirAnswer>(
  'DRIVER_SET_DVIR_FORM_HAS_VEHICLE_DEFECT',
  mockAnswers,
);
export const driverSetDvirFormHasTrailerDefect = makeSimpleActionCreator<DvirAnswer>(
  'DRIVER_SET_DVIR_FORM_HAS_TRAILER_DEFECT',
  mockAnswers,
);

interface DefectComment {
  readonly defectKey: string;
  readonly comment: string;
}

const mockComments = { lights: { defectKey: '18', comment: 'Left low beam is out' } };

export const driverChangeDvirFormVehicleDefectComment = makeSimpleActionCreator<DefectComment>(
  'DRIVER_CHANGE_DVIR_FORM_VEHICLE_DEFECT_COMMENT',
  mockComments,
);
export const driverChangeDvirFormTrailerDefectComment = makeSimpleActionCreator<DefectComment>(
  'DRIVER_CHANGE_DVIR_FORM_TRAILER_DEFECT_COMMENT',
  mockComments,
);

/** The two checklists work alike, each with actions of its own. */
export const dvirAnswerActions = {
  vehicleDefects: {
    setHasDefect: driverSetDvirFormHasVehicleDefect,
    changeComment: driverChangeDvirFormVehicleDefectComment,
  },
  trailerDefects: {
    setHasDefect: driverSetDvirFormHasTrailerDefect,
    changeComment: driverChangeDvirFormTrailerDefectComment,
  },
} satisfies Record<DvirChecklistKind, unknown>;

/** Takes the id of an earlier defect. */
export const driverTogglePreviousDefectResolution = makeSimpleActionCreator<number>(
  'DRIVER_TOGGLE_PREVIOUS_DEFECT_RESOLUTION',
  { defect: 1 },
);

export const driverAdvanceToDvirSign = makePayloadlessActionCreator('DRIVER_ADVANCE_TO_DVIR_SIGN');

/** What was entered in the open form is given up, and only here. */
export const driverDiscardDvirForm = makePayloadlessActionCreator('DRIVER_DISCARD_DVIR_FORM');

/** The press is the signature. */
export const driverCertifyDvir = makePayloadlessActionCreator('DRIVER_CERTIFY_DVIR');
