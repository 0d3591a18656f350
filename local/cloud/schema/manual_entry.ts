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

const formOf = (assetUuid: string) => dataInputs.all().filter((input) => input.assetUuid === assetUuid);

const isBlank = ({ doubleValue, stringValue }: EnteredValue) => doubleValue === undefined && stringValue === undefined;

const protoValueOf = ({ stringValue }: EnteredValue) =>
  stringValue === undefined ? null : { manualEntryStringValue: stringValue };

const textKinds: readonly string[] = ['Text', 'Enum', 'Date'];

interface NewSubmission {
  readonly createdBy: number;
  readonly timeMs: number;
  readonly assetUuid: string;
  readonly orgId: number;
  readonly values: readonly {
    readonly id: number;
    readonly stringValue?: string | null;
    readonly doubleValue?: number | null;
  }[];
}

/** Whoever is signed in now may send what a colleague has entered on the same phone. */
function checkAuthor({ createdBy, orgId }: NewSubmission, asker: Asker): void {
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
    lastMapping({ kind, formula, variables, options }: DataInput) {
      const isCalculated = kind === 'Calculated';
      const isReference = kind === 'Reference';
      return {
        objectType: isCalculated ? ObjectTypes.otMachineInput : ObjectTypes.otManualEntry,
        mappingConfig: {
          formula: isCalculated ? formula : null,
          variables: Object.entries(variables).map(([variable, id]) => ({ variable, dataInput: dataInputs.get(id) })),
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
    submissionId: ({ atMs, userId }: Submission) => `${atMs}-${userId}`,
    timestamp: ({ atMs }: Submission) => atMs,
    createdBy: ({ userId }: Submission) => users.get(userId),
    points: ({ values }: Submission) =>
      Object.entries(values).map(([id, value]) => {
        const { doubleValue = 0 } = value;
        return {
          machineInputId: Number(id),
          dataInput: dataInputs.get(Number(id)),
          proto: isBlank(value)
            ? null
            : {
                intValue: Math.trunc(doubleValue),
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
      if (assets.recall(assetUuid).organizationId !== orgId)
        throw new Refusal(`There is no asset ${assetUuid}`, 'not found');
      await loadFormulaLibrary();

      const sent = new Map(submission.values.map((value) => [value.id, value]));
      const values: Record<number, EnteredValue> = {};
      for (const input of formOf(assetUuid)) {
        const value = sent.get(input.id);
        if (value) {
          values[input.id] = {
            doubleValue: value.doubleValue ?? undefined,
            stringValue: value.stringValue ?? undefined,
          };
          rememberLatest(input, values[input.id] ?? {}, timeMs);
        } else if (input.kind === 'Reference' && input.latest) {
          values[input.id] = input.latest;
        }
      }
      for (const input of formOf(assetUuid)) {
        if (input.kind === 'Calculated') {
          rememberLatest(
            input,
            calculate(input, (id) => dataInputs.find(id)?.latest),
            timeMs,
          );
        }
      }
      const id = submissionId(assetUuid, timeMs, createdBy);
      return submissions.put({ id, assetUuid, atMs: timeMs, userId: createdBy, values });
    },
  },
} satisfies Resolvers;

/** A phone that was offline sends old readings late. A field that was left blank keeps its former value. */
function rememberLatest({ id, latest }: DataInput, value: EnteredValue, atMs: number): void {
  if (!isBlank(value) && atMs >= (latest?.atMs ?? 0)) dataInputs.change(id, { latest: { ...value, atMs } });
}
