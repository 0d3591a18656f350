import { selectDriverCurrentDrivers } from '#accounts/driver_current_drivers_selectors.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { RootState } from '#app/root_state.ts';
import type { Action } from '#core/store/actions.ts';
import type { TranslationKey } from '#localization/translations/english.ts';

interface TeamQuestion {
  readonly titleId: TranslationKey;
  /** The driver who has made the change. */
  readonly driverId: number | undefined;
  readonly setForAll: () => void;
  readonly setForDriver: () => void;
  readonly dismissOnPressMask: boolean;
}

/** Asks whether what one of a team has entered goes into the logs of the others too. */
export function askWhetherToSetForTeam(state: RootState, question: TeamQuestion): Action {
  const otherDrivers = selectDriverCurrentDrivers(state)
    .filter(({ id }) => id !== question.driverId)
    .map(({ username }) => username)
    .join(', ');
  return globalEnqueueBaseBlockingAlert({
    title: { id: question.titleId, variables: { otherDrivers } },
    primaryButtonText: { id: 'hosDailyLogPage-verb-yesSetForAll' },
    primaryButtonCallback: question.setForAll,
    cancelButtonText: { id: 'hosDailyLogPage-verb-noSetForOnlyMe' },
    cancelButtonCallback: question.setForDriver,
    dismissOnPressMask: question.dismissOnPressMask,
  });
}
