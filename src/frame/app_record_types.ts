/** What an app brings to the frame. Each app has one such record in its own folder, and only the installed one is loaded. */

import type { ComponentType } from 'react';
import type { AlertViews } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import type { RootState } from '#app/root_state.ts';
import type { ActiveSubscriptions } from '#connection/live_queries/active_subscription_types.ts';
import type { EditsOfWholes } from '#connection/queues/edits_of_wholes_types.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import type { Reducer } from '#core/store/commands.ts';
import type { Store } from '#core/store/store.ts';

/** A slice that outlives a restart. */
export interface StoredSlice<S> {
  readonly reducer: Reducer<S>;
  /**
   * What is stored, by its key on the device: a copy of the slice without what a restart must not bring back. An empty form
   * removes the key. A key may never change: what lies under the old one would be lost.
   */
  readonly storedForms: StoredForms;
}

export type StoredForms = Readonly<Record<string, (state: RootState) => unknown>>;

/** An app without its screens: enough to run it in a test. */
export interface AppLogic {
  /**
   * The reducer of each slice, with its stored forms where it has some. They reduce, and their commands start, in the
   * character order of their keys, whatever the order of the lines.
   */
  readonly slices: { readonly [K in keyof RootState]?: Reducer<RootState[K]> | StoredSlice<RootState[K]> };
  /** The app's own live queries, by the root path under which they run. Those of all apps run beside them. */
  readonly subscriptions: Readonly<Record<string, (state: RootState) => ActiveSubscriptions | false | undefined>>;
  /** The app's page that ends the session on the web, by the type of the action that signs out. */
  readonly signOutPages?: Readonly<Record<string, string>>;
  /** What the phone's back button does where the app has a rule of its own; null for nothing at all. */
  readonly answerBackButton?: ((state: RootState) => Dispatchable | null | undefined) | undefined;
  /** `now()` is the backend's time, where the phone has measured it. The driver app decides that by itself, by its flags. */
  readonly followsBackendClock?: boolean;
  /** The drivers whose files still have to go up, beside the queues of changes: their sessions are kept for it. */
  readonly findDriversWithUnsentFiles?: ((state: RootState) => Promise<readonly number[]>) | undefined;
  /** By mutation: the changes that send a whole list, text or record of which the user has edited a part. */
  readonly editsOfWholes?: EditsOfWholes | undefined;
  /** Runs once, before the first action. */
  readonly prepare?: (store: Store) => void;
}

export type ComponentWithoutProps = ComponentType<Record<never, never>>;

/** What is reported beside a measurement of lag, in an app that calculates hours. */
export interface HosCalculationSelectors {
  readonly selectWebviewIsActive: (state: RootState) => boolean;
  readonly selectTimeSinceLastCalculationMs: (state: RootState) => number;
}

export interface AppRecord extends AppLogic {
  /** From the app's root path to its root component. */
  readonly rootPages: Readonly<Record<string, ComponentWithoutProps>>;
  /** Components that draw nothing and answer to the phone or to changes of the store; they mount in this order. */
  readonly listeners?: readonly ComponentWithoutProps[];
  readonly alertViews?: AlertViews;
  readonly hosCalculations?: HosCalculationSelectors;
  /** What the first screen doesn't need, and a user without a network does: it is fetched right after that screen. */
  readonly offlineNeeds?: readonly (() => Promise<unknown>)[];
}
