/** A kind of defect that a template asks about. */
export interface DvirDefectType {
  readonly uuid: string;
  readonly label: string;
  /** The part of the checklist that it stands in, by the backend's number. */
  readonly section: number;
}

/** An organization's own checklist; a vehicle or a trailer names it by its uuid. */
export interface DvirTemplate {
  readonly metadata: { readonly uuid: string; readonly name: string; readonly currentVersion: number };
  readonly defectTypes: readonly DvirDefectType[];
}
