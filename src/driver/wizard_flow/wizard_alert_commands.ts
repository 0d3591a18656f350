/** What a wizard tells the driver where it cannot go on. */

import {
  globalEnqueueBaseBlockingAlert,
  globalEnqueueBigButtonBlockingAlert,
} from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import type { Dispatchable } from '#core/store/actions.ts';
import type { Command } from '#core/store/commands.ts';
import { makeCommand } from '#core/store/commands.ts';
import { abandonUnreadableWizard, driverPauseWizard } from '#driver/wizards/driver_wizards_actions.ts';
import { ctaForMissingWizardConditions, DriverWizardAbandonReason } from '#driver/wizards/wizard_node_constants.ts';
import { isWizardNodeCondition } from '#driver/wizards/wizard_tree.ts';
import { selectGlobalCurrentLanguage } from '#localization/current_locale_selectors.ts';
import { translate } from '#localization/translate.ts';
import { KorvaneDriverPaths } from '#navigation/driver_paths_constants.ts';
import { globalNavigate, globalPopNavigationTo } from '#navigation/navigation_actions.ts';

/**
 * Shared by the plain alerts here. A press beside the alert doesn't close it, so the driver has to
 * answer with the button; each alert adds its own title and subtitle.
 */
const notice = { dismissOnPressMask: false, primaryButtonText: { id: 'reusable-interjection-okAllCaps' } } as const;

export function showUnreadableWizardAlert(): Dispatchable {
  return globalEnqueueBaseBlockingAlert({
    ...notice,
    title: { id: 'wizard-message-somethingUnexpectedHappened' },
    subtitle: { id: 'wizard-message-pleaseUpdateToContinue' },
  });
}

export function showUnavailableTaskAlert(): Dispatchable {
  return globalEnqueueBaseBlockingAlert({
    ...notice,
    title: { id: 'wizard-unavailableTaskPrompt-header' },
    subtitle: { id: 'wizard-unavailableTaskPrompt-message' },
  });
}

interface Abandonment {
  readonly abandonReason: DriverWizardAbandonReason;
  /**
   * Where the driver is taken once the wizard is gone; home if undefined.
   */
  readonly exitDestination: string | undefined;
  readonly hadActiveWizard: boolean;
}

/**
 * Two questions decide: is the wizard merely outdated, and was it active? An expired one that was
 * active closes its pages without a word. An expired one that was not active does nothing. With
 * another reason the driver is taken out and told, active or not.
 */
export function driverWizardAlertAbandonmentCommand({
  abandonReason,
  exitDestination,
  hadActiveWizard,
}: Abandonment): Command {
  return makeCommand('driverWizardAlertAbandonmentCommand', async (_getState, dispatch) => {
    const isOutdated =
      abandonReason === DriverWizardAbandonReason.OverrideWizard || abandonReason === DriverWizardAbandonReason.Expired;
    // Has to come before the navigation: the driver may be busy on some other page, and the end of
    // a wizard he wasn't in must not take him away from it.
    if (isOutdated && !hadActiveWizard) return;
    dispatch(globalPopNavigationTo(exitDestination ?? KorvaneDriverPaths.home));
    if (!isOutdated) dispatch(showUnreadableWizardAlert());
  });
}

/** A missing prerequisite is seen to outside the wizard, a missing requisite on the step's own page. */
export function driverWizardAlertFailedConditionsCommand(
  kind: 'requisite' | 'prerequisite',
  conditions: readonly string[],
): Command {
  // Two missing conditions give the plural title and a subtitle of two lines, one request for
  // each. For a prerequisite the button also pauses the wizard, so that the driver can see to it
  // elsewhere; for a requisite it only closes the alert and the step stays open.
  return makeCommand('driverWizardAlertFailedConditionsCommand', async (getState, dispatch) => {
    // A newer tree has given the running step a condition that this version doesn't know.
    if (!conditions.every(isWizardNodeCondition)) return dispatch(abandonUnreadableWizard());
    // The titles are passed on as ids, but the subtitle is joined from several texts and so must
    // be translated here, in the language current at that moment.
    const language = selectGlobalCurrentLanguage(getState());
    dispatch(
      globalEnqueueBaseBlockingAlert({
        ...notice,
        title: { id: conditions.length === 1 ? 'wizard-stepMustBeCompleted' : 'wizard-stepsMustBeCompleted' },
        subtitle: conditions
          .map((condition) => translate(language, ctaForMissingWizardConditions[condition]))
          .join('\n'),
        primaryButtonCallback: kind === 'prerequisite' ? () => dispatch(driverPauseWizard()) : undefined,
      }),
    );
  });
}

/** The way past a required step: the driver says why he cannot do it. */
export const driverWizardPressHelpCommand = makeCommand('driverWizardPressHelpCommand', async (_getState, dispatch) =>
  dispatch(
    globalEnqueueBigButtonBlockingAlert({
      dismissOnPressMask: false,
      title: { id: 'wizard-press-help-alert-title' },
      subtitle: { id: 'wizard-press-help-alert-subtitle' },
      buttons: [
        {
          label: { id: 'reusable-verb-continue' },
          color: 'primary',
          testID: 'driver-wizard-help-continue',
          // Only opens the page for the reason; the step isn't passed by this press. Cancel
          // changes nothing.
          onPress: () => dispatch(globalNavigate(KorvaneDriverPaths.wizardFeedback)),
        },
        { label: { id: 'reusable-verb-cancel' }, color: 'default', testID: 'driver-wizard-help-cancel', onPress() {} },
      ],
    }),
  ),
);
