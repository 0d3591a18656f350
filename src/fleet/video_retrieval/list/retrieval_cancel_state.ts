/** The slice holds nothing: the row of a canceled request changes when the server says so. */
export type VideoRetrievalRequestCancelState = Readonly<Record<string, never>>;

export const initialVideoRetrievalRequestCancelState: VideoRetrievalRequestCancelState = {};
