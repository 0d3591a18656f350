import type { MenuSection } from '#design_system/menus/menus_types.ts';
import { navigateToInternalDevtoolsPage } from '#navigation/navigate_to_internal_actions.ts';

/** The way into the devtools, in the menu of any app. */
export function makeDeveloperSection(): MenuSection {
  return { title: 'Developer', data: [{ title: 'Devtools', action: navigateToInternalDevtoolsPage() }] };
}
