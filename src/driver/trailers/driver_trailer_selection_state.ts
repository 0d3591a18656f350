import type { FieldRules } from '#frame/persistence/restored_values.ts';
import { isRecord, isText, notRestored } from '#frame/persistence/restored_values.ts';
export interface DriverTrailerSelectionState {
  readonly searchQuery: string;
  readonly showSelectedOnly: boolean;
  /** What the creation page is about: the search text is gone by the time it opens. */
  readonly trailerToCreate: { readonly name: string };
}

export const initialDriverTrailerSelectionState: DriverTrailerSelectionState = {
  searchQuery: '',
  showSelectedOnly: false,
  trailerToCreate: { name: '' },
};

export const driverTrailerSelectionRules: FieldRules<DriverTrailerSelectionState> = {
  searchQuery: notRestored,
  showSelectedOnly: notRestored,
  trailerToCreate: hasName,
};

function hasName(value: unknown): value is { readonly name: string } {
  return isRecord(value) && isText(value.name);
}
