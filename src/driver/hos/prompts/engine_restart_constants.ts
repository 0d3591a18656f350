/** After the engine starts again, the driver is asked whether this status still holds. */
export const EngineRestartPromptType = { YardMove: 0, PersonalConveyance: 1 } as const;
export type EngineRestartPromptType = (typeof EngineRestartPromptType)[keyof typeof EngineRestartPromptType];
