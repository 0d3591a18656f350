/** It holds nothing: a row changes when the server says so. */
export type VideoRetrievalRequestCancelState = Readonly<Record<string, never>>;

export const initialVideoRetrievalRequestCancelState: VideoRetrievalRequestCancelState = {};
