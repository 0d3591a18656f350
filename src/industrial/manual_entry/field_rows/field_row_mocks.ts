import type { MockTable } from '#design_system/component_registry.ts';
import type { ManualEntryFieldRowProps } from '#industrial/manual_entry/field_rows/field_row_types.ts';

/** What the samples of all editors share. */
export const fieldRowMocks = {
  previousRef: [false],
  localCalculatedDataInput: [false],
  dataInputId: [1],
  onChange: [() => {}],
  onValidate: [() => {}],
} satisfies MockTable<Partial<ManualEntryFieldRowProps>>;
