import type { RootState } from '#app/root_state.ts';
import type { Dispatchable } from '#core/store/actions.ts';

/** An app's feature flags, as it hands them to the devtools. */
export interface FeatureFlagList {
  readonly title: string;
  /** In the order in which they are listed. */
  readonly keys: readonly string[];
  /** With the overrides laid over them. */
  readonly selectFlags: (state: RootState) => Readonly<Record<string, unknown>>;
  readonly override: (flags: Readonly<Record<string, boolean>>) => Dispatchable;
  readonly resetOverrides: () => Dispatchable;
}
