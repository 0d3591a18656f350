import type { RootState } from '#app/root_state.ts';
import type { Reducer } from '#core/store/commands.ts';
import type { SliceReducers } from '#core/store/root_reducer.ts';
import { makeService } from '#device/service.ts';
import type { AppLogic, StoredForms, StoredSlice } from '#frame/app_record_types.ts';

/** What the running store is made of: the shared part and that of the app, with the tables that the frame reads. */
export interface JoinedLogic extends AppLogic {
  readonly reducers: Partial<SliceReducers<RootState>>;
  /** In the character order of their keys, which is that of saving and loading. */
  readonly storedForms: StoredForms;
  /** The keys of the stored forms of each slice that has some. */
  readonly storedKeys: Readonly<Record<string, readonly string[]>>;
}

export const noLogic: AppLogic = { slices: {}, subscriptions: {} };

/** That of the running store: so the frame reaches an app's tables without naming the app. */
export const installedLogic = makeService<JoinedLogic>(() => joinLogic());

export function joinLogic(...parts: readonly AppLogic[]): JoinedLogic {
  const slices: AppLogic['slices'] = Object.assign({}, ...parts.map((part) => part.slices));
  const entries = Object.entries<AnySlice>(slices as Readonly<Record<string, AnySlice>>);
  const stored = entries.flatMap(([name, slice]) =>
    'storedForms' in slice ? [[name, slice.storedForms] as const] : [],
  );
  const storedForms = stored.flatMap(([, forms]) => Object.entries(forms));
  return {
    slices,
    reducers: Object.fromEntries(
      entries.map(([name, slice]) => [name, 'storedForms' in slice ? slice.reducer : slice]),
    ) as Partial<SliceReducers<RootState>>,
    storedForms: Object.fromEntries(storedForms.sort(([a], [b]) => (a < b ? -1 : 1))),
    storedKeys: Object.fromEntries(stored.map(([name, forms]) => [name, Object.keys(forms)])),
    subscriptions: Object.assign({}, ...parts.map(({ subscriptions }) => subscriptions)),
    signOutPages: Object.assign({}, ...parts.map(({ signOutPages }) => signOutPages)),
    answerBackButton: parts.find(({ answerBackButton }) => answerBackButton)?.answerBackButton,
    followsBackendClock: parts.some(({ followsBackendClock }) => followsBackendClock),
    editsOfWholes: Object.assign({}, ...parts.map(({ editsOfWholes }) => editsOfWholes)),
    findDriversWithUnsentFiles: parts.find((part) => part.findDriversWithUnsentFiles)?.findDriversWithUnsentFiles,
    prepare(store) {
      for (const { prepare } of parts) prepare?.(store);
    },
  };
}

type AnySlice = Reducer<unknown> | StoredSlice<unknown>;
