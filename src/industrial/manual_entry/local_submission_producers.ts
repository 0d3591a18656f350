/** What the phone knows of a submission that a download may not hold yet. */
import { describeField, fitsFieldType } from '#industrial/manual_entry/manual_entry_fields.ts';
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import type {
  ManualEntryAsset,
  ManualEntryDataInput,
  ManualEntrySubmission,
  ManualEntrySubmissionPayload,
  ManualEntryValueToSend,
} from '#industrial/manual_entry/manual_entry_types.ts';

/** Its time is what a submission is known by: a download may hold it already. */
export function withLocalSubmission(
  state: ManualEntryState,
  submission: ManualEntrySubmissionPayload,
): ManualEntryState {
  const { assetUuid, createdAtMs, createdBy, points } = submission;
  const asset = state.assets?.find(({ uuid }) => uuid === assetUuid);
  const former = asset?.assetManualEntrySubmissions ?? [];
  if (!state.assets || !asset || former.some(({ timestamp }) => timestamp === createdAtMs)) return state;
  const added: ManualEntrySubmission = {
    submissionId: `${createdAtMs}-${createdBy.id}`,
    timestamp: createdAtMs,
    createdBy,
    points,
  };
  const changed = { ...asset, assetManualEntrySubmissions: [...former, added] };
  const assets = state.assets.map((other) => (other === asset ? changed : other));
  return { ...state, assets: withLatestValues(assets, submission) };
}

type SeriesWithLatest = Pick<ManualEntryDataInput, 'id' | 'lastPoint'>;

/** Else the next submission, or a formula, would take the reading back to what the backend had before. */
function withLatestValues(
  assets: readonly ManualEntryAsset[],
  { values, createdAtMs }: ManualEntrySubmissionPayload,
): readonly ManualEntryAsset[] {
  const entered = new Map(
    Object.values(values)
      .filter(isNew)
      .map((value) => [value.dataInputId, value]),
  );
  const dataInputs = assets.flatMap(({ assetManualEntryConfigs }) =>
    assetManualEntryConfigs.flatMap(({ dataInput }) => dataInput ?? []),
  );
  for (const dataInput of dataInputs) {
    const value = entered.get(dataInput.id);
    if (value && !fitsDataInput(value, dataInput)) entered.delete(dataInput.id);
  }
  if (entered.size === 0) return assets;

  const update = <Series extends SeriesWithLatest>(series: Series): Series => {
    const value = entered.get(series.id);
    if (!value) return series;
    const [latest] = series.lastPoint;
    // A colleague may have read it later, or at any time where the form has only proposed something.
    if (createdAtMs < (latest?.timestamp ?? 0)) return series;
    if (value.isProposed && latest?.protoValue?.manualEntryStringValue) return series;
    const { doubleValue = null, stringValue } = value;
    const protoValue = stringValue === undefined ? null : { manualEntryStringValue: stringValue };
    return { ...series, lastPoint: [{ timestamp: createdAtMs, doubleValue, protoValue }] };
  };
  return assets.map((asset) => ({
    ...asset,
    assetManualEntryConfigs: asset.assetManualEntryConfigs.map((config) => {
      if (!config.dataInput) return config;
      const dataInput = update(config.dataInput);
      const { lastMapping } = dataInput;
      if (!lastMapping?.mappingConfig) return { ...config, dataInput };
      const variables = lastMapping.mappingConfig.variables.map((variable) => ({
        ...variable,
        dataInput: variable.dataInput && update(variable.dataInput),
      }));
      const mappingConfig = { ...lastMapping.mappingConfig, variables };
      return { ...config, dataInput: { ...dataInput, lastMapping: { ...lastMapping, mappingConfig } } };
    }),
  }));
}

/** The office may have changed its units since, or made another kind of field of it. */
function fitsDataInput(value: ManualEntryValueToSend, dataInput: ManualEntryDataInput): boolean {
  const { displayUnits = dataInput.displayUnits, fieldType } = value;
  const isOfType = fieldType === undefined || fitsFieldType(value, describeField(dataInput).fieldType);
  return displayUnits === dataInput.displayUnits && isOfType;
}

function isNew({ isFormer, doubleValue, stringValue }: ManualEntryValueToSend): boolean {
  return !isFormer && (doubleValue !== undefined || stringValue !== undefined);
}
