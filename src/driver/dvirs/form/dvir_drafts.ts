/** Forms that were begun and left without "Discard": for another task, by a co-driver's turn, a sign-out or a restart. */

import { now } from '#core/time/synced_clock.ts';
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

/** A report that a driver has begun. */
export interface DvirDraft {
  readonly driverId?: number | undefined;
  readonly target?: DvirTarget | undefined;
  /** He has changed a field. The answers to the checklists and the photos speak for themselves. */
  readonly isEdited: boolean;
  readonly inspectionType: DvirInspectionType;
  readonly walkaroundPhotos: readonly DvirWalkaroundSlot[];
  readonly vehicleDefects: DvirFormDefects;
  readonly trailerDefects: DvirFormDefects;
  /** Sent as the report's `createdAtMs`, by which it is known until the backend has given it an id. */
  readonly startFormTime: number;
  readonly resolvedPreviousDefectIds: ReadonlySet<number>;
  /** What the app has filled in for him. */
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
  /** Of everybody on the phone, one for each target. */
  readonly drafts: readonly DvirDraft[];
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

/** The open form is one of them too. */
export function listDvirDrafts(form: OpenForm): readonly DvirDraft[] {
  if (!isBegun(form)) return form.drafts;
  const open = { ...blankDvirDraft, ...restoredPartOf<DvirDraft>(form, draftRules) };
  return [...form.drafts.filter((draft) => !isSameTask(draft, form)), open];
}

/** The draft for the same target goes on in the place of the fresh form. */
export function withDvirDraft<Form extends OpenForm>(fresh: Form): Form {
  const draft = fresh.drafts.find((one) => isSameTask(one, fresh));
  if (!draft) return fresh;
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
    drafts: fresh.drafts.filter((one) => one !== draft),
  };
}

/** JSON knows no sets. */
export function makeStoredDvirDrafts(form: OpenForm) {
  return listDvirDrafts(form).map((draft) => ({
    ...draft,
    resolvedPreviousDefectIds: [...draft.resolvedPreviousDefectIds],
  }));
}

export function restoreDvirDrafts(stored: unknown): readonly DvirDraft[] {
  return restoreList(stored, isRecord)
    .map((draft) => restoreFields(blankDvirDraft, draft, draftRules))
    .filter(isBegun);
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
