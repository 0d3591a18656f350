/** Holds nothing: the slice is there to answer actions. */
export type GlobalAudioState = Readonly<Record<string, never>>;

export const initialGlobalAudioState: GlobalAudioState = {};
export const mockGlobalAudioState = initialGlobalAudioState;
