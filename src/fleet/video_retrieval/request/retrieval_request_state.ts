import type { VariablesOf } from '#documents/operations.ts';

/** Of which vehicle footage is wanted, of what time, and in which form. */
export type RetrievalQuestion = VariablesOf<'BrixFleetSafetyRetrievalRequestValidation'>;

export interface VideoRetrievalRequestState {
  /** Typed into the list of vehicles. */
  readonly searchQuery: string;
  /** The request that is on its way. The form keeps its entries until it has arrived. */
  readonly sentQuestion?: RetrievalQuestion | undefined;
}

export const initialVideoRetrievalRequestState: VideoRetrievalRequestState = { searchQuery: '' };

export const mockVideoRetrievalRequestState: VideoRetrievalRequestState = Object.freeze({ searchQuery: 'Truck' });
