/** What an app brings to the frame. Each app has one such record in its own folder, and only the installed one is loaded. */

import type { ComponentType } from 'react';
import type { AlertViews } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import type { RootState } from '#app/root_state.ts';
import type { ActiveSubscriptions } from '#connection/live_queries/active_subscription_types.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import type { SliceReducers } from '#core/store/root_reducer.ts';
import type { Store } from '#core/store/store.ts';
import type { PersistedKey } from '#frame/persistence/persisted_keys_constants.ts';

/** An app without its screens: enough to run it in a test. */
export interface AppLogic {
  /** They reduce, and their commands start, in the character order of their keys, whatever the order of the lines. */
  readonly reducers: Partial<SliceReducers<RootState>>;
  /**
   * What is stored under each persisted key: a copy of the slice without what a restart must not bring back. An empty
   * form removes the key from the device.
   */
  readonly storedForms: { readonly [K in PersistedKey]?: (state: RootState) => unknown };
  /** What is kept subscribed beside the queries of all apps, by the root path under which it is. */
  readonly subscriptions: Readonly<Record<string, (state: RootState) => ActiveSubscriptions | false | undefined>>;
  /** The app's page that ends the session on the web, by the type of the action that signs out. */
  readonly signOutPages?: Readonly<Record<string, string>>;
  /** What the phone's back button does where the app has a rule of its own; null for nothing at all. */
  readonly answerBackButton?: ((state: RootState) => Dispatchable | null | undefined) | undefined;
  /** Runs once, before the first action. */
  readonly prepare?: (store: Store) => void;
}

export type ComponentWithoutProps = ComponentType<Record<never, never>>;

/** What a measurement of lag is read beside, in an app that calculates hours. */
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
  /** What the first screen does without, and a user without a network can't: fetched right after that screen. */
  readonly offlineNeeds?: readonly (() => Promise<unknown>)[];
}
