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
