import { createContext, useId, useMemo } from 'react';

/** What stands beside a text field, which the field's own element doesn't know. */
export interface FieldLabel {
  /** The `nativeID` of the view that holds the label. */
  readonly id: string;
  readonly isRequired: boolean;
  /** What is in the field was refused. */
  readonly isRefused: boolean;
}

/** For the fields under a label: a screen reader then reads it with each of them. */
export const FieldLabelContext = createContext<FieldLabel | undefined>(undefined);

export function useFieldLabel({ isRequired = false, isRefused = false }: Partial<FieldLabel>): FieldLabel {
  const id = useId();
  return useMemo(() => ({ id, isRequired, isRefused }), [id, isRequired, isRefused]);
}
