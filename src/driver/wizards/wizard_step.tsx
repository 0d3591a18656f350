/** What a page binds to be a step of a wizard as well. */

import type { GlobalNavbarProps } from '#design_system/navigation_bars/navigation_bars_types.ts';
import {
  driverExecuteNextWizardNode,
  driverPauseWizard,
  driverSkipWizardNode,
  driverWizardPressHelp,
} from '#driver/wizards/driver_wizards_actions.ts';
import {
  selectDriverCurrentWizardIsActive,
  selectDriverCurrentWizardNodeIsRequired,
  selectDriverHasRemainingRequiredNodes,
} from '#driver/wizards/driver_wizards_selectors.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';

/**
 * The three flags are filled by `wizardStepSelectors` and the four callbacks by
 * `wizardStepActions`, under the same names. A new member needs its entry there, and a new flag
 * one in `wizardStepMocks` too.
 */
export interface WizardStepProps {
  readonly isInWizard: boolean;
  readonly isStepRequired: boolean;
  /**
   * True whenever `isStepRequired` is, because the current node counts among those left.
   */
  readonly hasRequiredStepsLeft: boolean;
  readonly pauseWizard: () => void;
  readonly skipStep: () => void;
  readonly showWizardHelp: () => void;
  readonly finishStep: () => void;
}

export const wizardStepSelectors = {
  isInWizard: selectDriverCurrentWizardIsActive,
  isStepRequired: selectDriverCurrentWizardNodeIsRequired,
  hasRequiredStepsLeft: selectDriverHasRemainingRequiredNodes,
};

/**
 * The wrappers take no arguments, so what a button hands to its press handler does not reach the
 * actions.
 */
export const wizardStepActions = {
  pauseWizard: () => driverPauseWizard(),
  skipStep: () => driverSkipWizardNode(),
  showWizardHelp: () => driverWizardPressHelp(),
  finishStep: () => driverExecuteNextWizardNode({}),
};

/**
 * Combined freely, these values also give a required step with nothing required left, a pair that
 * the selectors don't produce.
 */
export const wizardStepMocks = {
  isInWizard: [false, true],
  isStepRequired: [false, true],
  hasRequiredStepsLeft: [false, true],
};

/** A wizard can be left only when nothing required remains, and a step only when it is not required itself. */
export function makeWizardNavbarProps(step: WizardStepProps, translate: TranslateProps['translate']) {
  // Before a required step there is no 'x', but the step can be skipped. On the required step
  // there is no 'x', and help replaces skip. Past the last one, both 'x' and skip appear.
  return {
    color: 'primary',
    leftButton: step.hasRequiredStepsLeft ? undefined : 'x',
    leftButtonOnPress: step.pauseWizard,
    rightButton: translate(step.isStepRequired ? 'reusable-verb-help' : 'reusable-verb-skip'),
    rightButtonOnPress: step.isStepRequired ? step.showWizardHelp : step.skipStep,
  } satisfies GlobalNavbarProps;
}
