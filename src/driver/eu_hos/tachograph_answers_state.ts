import type { QueryName } from '#documents/operations.ts';

/** Every query that tells what a tachograph records. */
export type TachographQuery = Extract<QueryName, 'BrixDriverEuHosCurrentStatus' | `BrixDriverLiveTachograph${string}`>;

/** When each of them was last answered. Nothing: not since the app was installed. */
export type TachographAnswersState = { readonly [Name in TachographQuery]?: number };

export const initialTachographAnswersState: TachographAnswersState = {};
export const mockTachographAnswersState: TachographAnswersState = { BrixDriverLiveTachograph: 1_588_684_420_000 };
