/*
 * Serves the forms for readings that people enter by hand, the history of these readings, and the
 * values calculated from them. A submission is kept in two places: the history holds all that was
 * sent, and each field holds its own latest value. Calculated fields are worked out from the
 * latest values, so they come after the entered ones have been stored. The asset query and the
 * mutation both wait for the formula library before they go on.
 */
import { ObjectTypes } from '#industrial/industrial_platform_constants.ts';
import { loadFormulaLibrary } from '#industrial/manual_entry/formulas.ts';
import { authorIn } from '../access.ts';
import type { Asset, DataInput, EnteredValue, Submission } from '../demo/manual_entry.ts';
import { assets, calculate, dataInputs, submissionId, submissions } from '../demo/manual_entry.ts';
import type { Organization } from '../demo/organizations.ts';
import type { User } from '../demo/users.ts';
import { users } from '../demo/users.ts';
import type { Asker, Resolvers } from '../graphql_schema.ts';
import { Refusal } from '../records.ts';

/**
 * The order in which the fields come out is the order of the form, from which the positions in the
 * sections are counted.
 */
const formOf = (assetUuid: string) => dataInputs.all().filter((input) => input.assetUuid === assetUuid);

/**
 * A 0 or an empty text is a value, not a blank. A null would count as a value too, which is why
 * the mutation turns nulls into undefined.
 */
const isBlank = ({ doubleValue, stringValue }: EnteredValue) => doubleValue === undefined && stringValue === undefined;

const protoValueOf = ({ stringValue }: EnteredValue) =>
  stringValue === undefined ? null : { manualEntryStringValue: stringValue };

/** A number with too many digits for one must not keep everybody from reading the asset's history. */
const toWhole = (value: number) =>
  Math.min(Math.max(Math.trunc(value), Number.MIN_SAFE_INTEGER), Number.MAX_SAFE_INTEGER);

/**
 * A kind that is not listed here is reported as a number, calculated and reference fields
 * included.
 */
const textKinds: readonly string[] = ['Text', 'Enum', 'Date'];

interface NewValue {
  readonly id: number;
  readonly stringValue?: string | null;
  readonly doubleValue?: number | null;
}

interface NewSubmission {
  readonly createdBy: number;
  readonly timeMs: number;
  readonly assetUuid: string;
  readonly orgId: number;
  readonly values: readonly NewValue[];
}

/** Whoever is signed in now may send what a colleague has entered on the same phone. */
function checkAuthor({ createdBy, orgId }: NewSubmission, asker: Asker): void {
  // The sender is checked here and the author below, as they may be two people. An author who is
  // unknown has no memberships and is refused as well.
  authorIn(orgId, asker);
  const isMember = users.find(createdBy)?.memberships.some(({ organizationId }) => organizationId === orgId);
  if (!isMember) throw new Refusal(`User ${createdBy} is no member of organization ${orgId}`, 'unauthorized');
}

export const resolvers = {
  User: { displayName: ({ name }: User) => name },
  Organization: {
    async assets({ id }: Organization) {
      await loadFormulaLibrary();
      return assets.all().filter(({ organizationId }) => organizationId === id);
    },
  },
  IndustrialAsset: {
    uuid: ({ id }: Asset) => id,
    ancestorAssets: ({ places }: Asset) => places.map((name) => ({ name })),
    assetManualEntryConfigs({ id, organizationId }: Asset) {
      const form = formOf(id);
      // Sections are numbered from 1 in the order of their first field, and fields from 0 within
      // their section: sections A, A, B give 1/0, 1/1 and 2/0. This needs the fields of a section
      // to stand together, since the index is the distance from the section's first field.
      const sections = [...new Set(form.map(({ section }) => section))];
      return form.map((dataInput, i) => ({
        assetUuid: id,
        orgId: organizationId,
        createdAt: '2024-01-08T09:00:00Z',
        createdBy: 7001,
        machineInputId: dataInput.id,
        dataInput,
        configProto: {
          sectionId: sections.indexOf(dataInput.section) + 1,
          sectionIndex: i - form.findIndex(({ section }) => section === dataInput.section),
          sectionName: dataInput.section,
        },
      }));
    },
    // The start of the period belongs to it and the end does not, so two periods that adjoin never
    // share a submission. Sorting is needed because late readings are stored after newer ones.
    assetManualEntrySubmissions: ({ id }: Asset, { durationMs, endMs }: { durationMs: number; endMs: number }) =>
      submissions
        .all()
        .filter(({ assetUuid, atMs }) => assetUuid === id && atMs >= endMs - durationMs && atMs < endMs)
        .sort((a, b) => a.atMs - b.atMs),
  },
  DataInput: {
    name: ({ label, assetUuid }: DataInput) => `${assets.get(assetUuid).name}: ${label}`,
    type: ({ label }: DataInput) => label,
    displayUnits: ({ units }: DataInput) => units,
    dataInputFormat: ({ kind }: DataInput) => (textKinds.includes(kind) ? 'String' : 'Number'),
    lastPoint: ({ latest }: DataInput) =>
      latest ? [{ doubleValue: latest.doubleValue, protoValue: protoValueOf(latest) }] : [],
    // The formula has two uses: in a calculated field it gives the value, in an entered one it
    // goes out as the validation formula. A reference is sent as a number with previousRef set.
    lastMapping({ kind, formula, variables, options }: DataInput) {
      const isCalculated = kind === 'Calculated';
      const isReference = kind === 'Reference';
      return {
        objectType: isCalculated ? ObjectTypes.otMachineInput : ObjectTypes.otManualEntry,
        mappingConfig: {
          formula: isCalculated ? formula : null,
          variables: Object.entries(variables).map(([variable, id]) => ({ variable, dataInput: dataInputs.find(id) })),
          validationConfig: isCalculated
            ? null
            : {
                dataType: isReference ? 'Number' : kind,
                previousRef: isReference,
                validationFormula: formula,
                enumOptions: options,
              },
        },
      };
    },
  },
  AssetManualEntrySubmission: {
    // Has no asset in it, so it tells submissions apart only within the history of one asset.
    submissionId: ({ atMs, userId }: Submission) => `${atMs}-${userId}`,
    timestamp: ({ atMs }: Submission) => atMs,
    createdBy: ({ userId }: Submission) => users.get(userId),
    points: ({ values }: Submission) =>
      Object.entries(values).map(([id, value]) => {
        // A reading that is only text gets 0 as its number, and the text travels in protoValue. A
        // blank one has no proto at all.
        const { doubleValue = 0 } = value;
        return {
          machineInputId: Number(id),
          dataInput: describeAsRead(Number(id), value),
          proto: isBlank(value)
            ? null
            : {
                intValue: toWhole(doubleValue),
                doubleValue,
                protoValue: protoValueOf(value),
              },
        };
      }),
  },
  Mutation: {
    async createAssetManualEntrySubmission(_: unknown, submission: NewSubmission, asker: Asker) {
      const { createdBy, timeMs, assetUuid, orgId } = submission;
      checkAuthor(submission, asker);
      // An asset of another organization is refused as if it did not exist.
      if (assets.recall(assetUuid).organizationId !== orgId)
        throw new Refusal(`There is no asset ${assetUuid}`, 'not found');
      await loadFormulaLibrary();

      // A tablet whose clock was ahead would else keep everybody from replacing its readings for as long.
      const readAtMs = Math.min(timeMs, asker.nowMs());
      const values: Record<number, EnteredValue> = {};
      // Copies each reference value as it stood before this submission, so the history shows what
      // the new reading was compared with. This must come before the loop below, which may replace
      // both the entry and the latest value.
      for (const input of formOf(assetUuid)) {
        if (input.kind === 'Reference' && input.latest) values[input.id] = input.latest;
      }
      // The values of fields that the office has taken out of the form since count too.
      for (const { id, doubleValue, stringValue } of submission.values) {
        // Undefined for a field that is gone. Its value then goes into the history without units,
        // and there is no latest value to update.
        const input = dataInputs.find(id);
        if (input && input.assetUuid !== assetUuid) throw new Refusal(`Asset ${assetUuid} has no data input ${id}`);
        // Units are kept with numbers only, and at the time of entry, so that a later change of
        // the field's units does not give an old number another meaning.
        const units = typeof doubleValue === 'number' ? input?.units : undefined;
        const value = { doubleValue: doubleValue ?? undefined, stringValue: stringValue ?? undefined, units };
        values[id] = value;
        // What the tablet sends for a calculated field is kept in the history, but its latest
        // value comes from recalculate alone.
        if (input && input.kind !== 'Calculated') rememberLatest(input, value, readAtMs);
      }
      // Has to follow the loop, since it reads the latest values that the loop has just stored.
      recalculate(assetUuid, readAtMs);
      // The history keeps the time as it was sent, unlike the latest values. From a clock ten
      // minutes ahead at 12:00, the record says 12:10 and the latest value 12:00.
      const id = submissionId(assetUuid, timeMs, createdBy);
      return submissions.put({ id, assetUuid, atMs: timeMs, userId: createdBy, values });
    },
  },
} satisfies Resolvers;

function recalculate(assetUuid: string, atMs: number): void {
  // The lookup finds any field by its id, and gives undefined for one that is gone or has no value
  // yet.
  const results = calculate(formOf(assetUuid), (id) => dataInputs.find(id)?.latest);
  for (const [id, value] of Object.entries(results)) {
    const { latest } = dataInputs.get(Number(id));
    // A late reading may change the result but must not set its time back: with a latest time of
    // 12:00, a reading from 11:00 leaves 12:00.
    dataInputs.change(Number(id), { latest: { ...value, atMs: Math.max(atMs, latest?.atMs ?? 0) } });
  }
}

/** A reading stays in the units in which it was taken. */
function describeAsRead(dataInputId: number, { units }: EnteredValue): DataInput | undefined {
  const dataInput = dataInputs.find(dataInputId);
  // Works on a copy, so the field itself keeps its present units. For a field that is gone the
  // reading has an id but no description.
  return dataInput && { ...dataInput, units: units ?? dataInput.units };
}

/** A phone that was offline sends old readings late. A field that was left blank keeps its former value. */
function rememberLatest({ id, latest }: DataInput, value: EnteredValue, atMs: number): void {
  // Of two readings with the same time the later one to arrive wins, so a correction takes effect.
  // Where there is no latest value yet, the comparison is with 0.
  if (!isBlank(value) && atMs >= (latest?.atMs ?? 0)) dataInputs.change(id, { latest: { ...value, atMs } });
}
