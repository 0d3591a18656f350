/** The tasks that a stop brings along. */

import { EMPTY_ARRAY } from '#core/store/selectors.ts';
import type { DispatchJob } from '#driver/dispatch/dispatch_types.ts';
import { parseWizardTreeString, wizardTreeToWizardList } from '#driver/wizards/wizard_tree.ts';
import type { WizardNode } from '#driver/wizards/wizard_tree_types.ts';
import type { TranslatableText } from '#localization/translate.ts';

/** None where the stop has no wizard, or one that can't be read. */
export function listStopTasks({ wizard }: DispatchJob): readonly WizardNode[] {
  return wizard ? wizardTreeToWizardList(parseWizardTreeString(wizard.wizardTree)) : EMPTY_ARRAY;
}

/** `taskName` is the key of the task that comes next. */
export function labelTasksButton(taskName: string | null | undefined): TranslatableText {
  return { id: taskName || 'wizard-cta-routeStopCompleteTasks' };
}

export function describeTaskCount(count: number): TranslatableText {
  return count === 1
    ? { id: 'wizard-label-numberOfTaskSingular', variables: { singularNum: count } }
    : { id: 'wizard-label-numberOfTasks', variables: { numberOfTasks: count } };
}
