import { makeService } from '#device/service.ts';
import type { AppLogic } from '#frame/app_record_types.ts';

export const noLogic: AppLogic = { reducers: {}, storedForms: {}, subscriptions: {} };

/** That of the running store, the shared part included: so the frame reaches an app's tables without naming the app. */
export const installedLogic = makeService<AppLogic>(() => noLogic);

export function joinLogic(...parts: readonly AppLogic[]): AppLogic {
  return {
    reducers: Object.assign({}, ...parts.map(({ reducers }) => reducers)),
    storedForms: Object.assign({}, ...parts.map(({ storedForms }) => storedForms)),
    subscriptions: Object.assign({}, ...parts.map(({ subscriptions }) => subscriptions)),
    signOutPages: Object.assign({}, ...parts.map(({ signOutPages }) => signOutPages)),
    answerBackButton: parts.find(({ answerBackButton }) => answerBackButton)?.answerBackButton,
    prepare(store) {
      for (const { prepare } of parts) prepare?.(store);
    },
  };
}
