/** What the phone knows of a submission that a download may not hold yet. */
import type { ManualEntryState } from '#industrial/manual_entry/manual_entry_state.ts';
import type {
  ManualEntryAsset,
  ManualEntryDataInput,
  ManualEntrySubmission,
  ManualEntrySubmissionPayload,
  ManualEntrySubmissionValues,
} from '#industrial/manual_entry/manual_entry_types.ts';

/** A submission is known by its time: a download may hold it already. */
export function withLocalSubmission(
  state: ManualEntryState,
  submission: ManualEntrySubmissionPayload,
): ManualEntryState {
  const { assetUuid, createdAtMs, createdBy, points, values } = submission;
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
  // A colleague may have read the asset later.
  const isLatest = former.every(({ timestamp }) => timestamp < createdAtMs);
  return { ...state, assets: isLatest ? withLatestValues(assets, values) : assets };
}

type SeriesWithLatest = Pick<ManualEntryDataInput, 'id' | 'lastPoint'>;

/**
 * The values of the phone's own submission become the latest. Otherwise the next submission, or a formula, would take
 * the reading back to what the backend had before.
 */
function withLatestValues(
  assets: readonly ManualEntryAsset[],
  values: ManualEntrySubmissionValues,
): readonly ManualEntryAsset[] {
  const update = <Series extends SeriesWithLatest>(series: Series): Series => {
    const { doubleValue = null, stringValue } = values[series.id] ?? {};
    if (doubleValue === null && stringValue === undefined) return series;
    const protoValue = stringValue === undefined ? null : { manualEntryStringValue: stringValue };
    return { ...series, lastPoint: [{ doubleValue, protoValue }] };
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
