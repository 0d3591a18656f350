/** Where a new slice begins: copy this folder, and name what the slice is about. */
export interface InternalTemplateState {
  readonly field: string;
}

export const initialInternalTemplateState: InternalTemplateState = { field: 'value' };

export const mockInternalTemplateState: InternalTemplateState = { field: 'mock value' };
