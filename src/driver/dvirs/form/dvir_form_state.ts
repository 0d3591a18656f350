import type { DvirDraft } from '#driver/dvirs/form/dvir_drafts.ts';
import { blankDvirDraft } from '#driver/dvirs/form/dvir_drafts.ts';
import { DvirInspectionType, driverDvirLoadMoreIncrement } from '#driver/dvirs/model/dvir_constants.ts';

/** The one report that is being filled in. */
export interface DvirFormState extends DvirDraft {
  /** The last one that was left half filled in, whoever's it is. */
  readonly interrupted?: DvirDraft | undefined;
  /** The file of each earlier defect's first photo, by the defect's id. */
  readonly previousDefectPhotos: Readonly<Record<number, string>>;
  /** How many earlier reports of each target the list asks for. */
  readonly desiredPrevDvirCount: number;
  /** A longer list was asked for, and has not arrived. */
  readonly loadingNewQuery: boolean;
}

export const initialDvirFormState: DvirFormState = {
  ...blankDvirDraft,
  previousDefectPhotos: {},
  desiredPrevDvirCount: driverDvirLoadMoreIncrement,
  loadingNewQuery: false,
};

export const mockDvirFormState: DvirFormState = { ...initialDvirFormState, inspectionType: DvirInspectionType.preTrip };
