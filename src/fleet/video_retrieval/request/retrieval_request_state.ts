export interface VideoRetrievalRequestState {
  /** Typed into the list of vehicles. */
  readonly searchQuery: string;
}

export const initialVideoRetrievalRequestState: VideoRetrievalRequestState = { searchQuery: '' };

export const mockVideoRetrievalRequestState: VideoRetrievalRequestState = Object.freeze({ searchQuery: 'Truck' });
