/**
 * A report begins anew. But forty ticks are work: one that was interrupted, say by a restart, comes back to its driver for the
 * same target, while what he has ticked is still true.
 */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import { now } from '#core/time/synced_clock.ts';
import { MILLISECONDS_IN_HOUR } from '#core/time/time_constants.ts';
import {
  DvirInspectionType,
  DvirTargetType,
  defaultDvirVehicleWalkaroundSlots,
  VehicleSafety,
} from '#driver/dvirs/model/dvir_constants.ts';
import type {
  DvirFormDefect,
  DvirFormDefects,
  DvirFormImage,
  DvirTarget,
  DvirWalkaroundSlot,
} from '#driver/dvirs/model/dvir_form_types.ts';
import type { FieldRules } from '#frame/persistence/restored_values.ts';
import {
  isFiniteNumber,
  isFlag,
  isListOf,
  isOneOf,
  isRecord,
  isText,
  readBy,
  restoredPartOf,
  restoreFields,
  restoreList,
  soundListOf,
  soundTableOf,
} from '#frame/persistence/restored_values.ts';

const COMES_BACK_WITHIN_MS = 2 * MILLISECONDS_IN_HOUR;

/** A report that a driver has begun. */
export interface DvirDraft {
  readonly driverId?: number | undefined;
  readonly target?: DvirTarget | undefined;
  /** The driver has changed a field. The answers to the checklists and the photos speak for themselves. */
  readonly isEdited: boolean;
  readonly inspectionType: DvirInspectionType;
  readonly walkaroundPhotos: readonly DvirWalkaroundSlot[];
  readonly vehicleDefects: DvirFormDefects;
  readonly trailerDefects: DvirFormDefects;
  /** Sent as the report's `createdAtMs`, by which it is known until the backend has given it an id. */
  readonly startFormTime: number;
  readonly resolvedPreviousDefectIds: ReadonlySet<number>;
  /** What the app has filled in for the driver. */
  readonly readings: Partial<Pick<DvirDraft, 'location' | 'odometerMeters' | 'vin' | 'licensePlate' | 'trailerName'>>;
  readonly vin?: string | undefined;
  readonly licensePlate?: string | undefined;
  readonly location?: string | undefined;
  /** Of a trailer that is inspected together with the vehicle. */
  readonly trailerName?: string | undefined;
  readonly odometerMeters?: number | undefined;
  readonly vehicleSafety?: VehicleSafety | undefined;
}

export const blankDvirDraft: DvirDraft = {
  isEdited: false,
  inspectionType: DvirInspectionType.untyped,
  walkaroundPhotos: defaultDvirVehicleWalkaroundSlots,
  vehicleDefects: {},
  trailerDefects: {},
  startFormTime: now(),
  resolvedPreviousDefectIds: new Set(),
  readings: {},
};

type Readings = DvirDraft['readings'];

const draftRules: FieldRules<DvirDraft> = {
  driverId: isFiniteNumber,
  target: isTarget,
  isEdited: isFlag,
  inspectionType: isOneOf(Object.values(DvirInspectionType)),
  walkaroundPhotos: soundListOf(isSlot),
  vehicleDefects: soundTableOf(isAnswer),
  trailerDefects: soundTableOf(isAnswer),
  startFormTime: isFiniteNumber,
  resolvedPreviousDefectIds: readBy((ids) => new Set(restoreList(ids, isFiniteNumber))),
  readings: readBy((stored) =>
    restoreFields<Readings>({}, stored, {
      location: isText,
      odometerMeters: isFiniteNumber,
      vin: isText,
      licensePlate: isText,
      trailerName: isText,
    }),
  ),
  vin: isText,
  licensePlate: isText,
  location: isText,
  trailerName: isText,
  odometerMeters: isFiniteNumber,
  vehicleSafety: isOneOf(Object.values(VehicleSafety)),
};

interface OpenForm extends DvirDraft {
  readonly interrupted?: DvirDraft | undefined;
}

/** What the app has filled in itself makes no draft. */
function isBegun({ target, isEdited, vehicleDefects, trailerDefects, walkaroundPhotos }: DvirDraft): boolean {
  const hasAnswers = Object.keys({ ...vehicleDefects, ...trailerDefects }).length > 0;
  return target !== undefined && (isEdited || hasAnswers || walkaroundPhotos.some(({ image }) => image));
}

/** Not by the target's name: the office may have given it another one meanwhile. */
function isSameTask(a: DvirDraft, b: DvirDraft): boolean {
  return (
    a.driverId === b.driverId && a.target?.type === b.target?.type && a.target?.instanceId === b.target?.instanceId
  );
}

/** The draft that could come back if the driver left the open form now. */
export function interruptDvir(form: OpenForm): DvirDraft | undefined {
  return isBegun(form) ? { ...blankDvirDraft, ...restoredPartOf<DvirDraft>(form, draftRules) } : form.interrupted;
}

/** The interrupted one goes on in the place of the fresh form. */
export function withInterruptedDvir<Form extends OpenForm & DvirDraft>(fresh: Form): Form {
  const { interrupted: draft } = fresh;
  if (!draft || !isSameTask(draft, fresh) || fresh.startFormTime - draft.startFormTime > COMES_BACK_WITHIN_MS)
    return fresh;
  // The truck may have moved since, or the office may have corrected its papers: only what the driver has typed stays.
  const typedOr = <Key extends keyof Readings>(key: Key) =>
    draft[key] === draft.readings[key] ? fresh[key] : draft[key];
  return {
    ...fresh,
    ...draft,
    target: fresh.target,
    location: typedOr('location'),
    odometerMeters: typedOr('odometerMeters'),
    vin: typedOr('vin'),
    licensePlate: typedOr('licensePlate'),
    trailerName: typedOr('trailerName'),
    readings: fresh.readings,
    interrupted: undefined,
  };
}

/** A list, since former versions kept several. JSON knows no sets. */
export function makeStoredDvirDrafts(form: OpenForm) {
  const draft = interruptDvir(form);
  return draft ? [{ ...draft, resolvedPreviousDefectIds: [...draft.resolvedPreviousDefectIds] }] : EMPTY_ARRAY;
}

export function restoreInterruptedDvir(stored: unknown): DvirDraft | undefined {
  return restoreList(stored, isRecord)
    .map((draft) => restoreFields(blankDvirDraft, draft, draftRules))
    .findLast(isBegun);
}

function isTarget(value: unknown): value is DvirTarget {
  return (
    isRecord(value) &&
    isOneOf<unknown>(Object.values(DvirTargetType))(value.type) &&
    isFiniteNumber(value.instanceId) &&
    isText(value.instanceName)
  );
}

function isImage(value: unknown): value is DvirFormImage {
  return isRecord(value) && isText(value.uuid) && isFiniteNumber(value.createdAtMs) && isText(value.uri);
}

function isSlot(value: unknown): value is DvirWalkaroundSlot {
  return isRecord(value) && isText(value.id) && (value.image === undefined || isImage(value.image));
}

function isAnswer(value: unknown): value is DvirFormDefect {
  return (
    isRecord(value) &&
    isFlag(value.hasDefect) &&
    isListOf(isImage)(value.photos) &&
    (value.comment === undefined || isText(value.comment))
  );
}
