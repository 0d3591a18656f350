/*
 * Body of the devtools tab for toggles: a section of debug switches, followed by the feature flag
 * overrides. The page holds no state and dispatches nothing itself. Each switch row is told by
 * name which setting it stands for, and the flag lists pass unchanged to the component that
 * searches, overrides and resets them.
 */
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import type { FeatureFlagList } from '#frame/feature_flags/feature_flag_list_types.ts';
import { DevtoolsTabBody } from '#internal/devtools/devtools_frames.tsx';
import { InternalToggleRowComponent } from '#internal/devtools/internal_toggle_row_component.tsx';
import { GlobalFeatureFlagTogglesComponent } from '#internal/devtools/toggles/global_feature_flag_toggles_component.tsx';

interface Props {
  /**
   * Comes from the caller, so the page depends on no particular list. An empty array is valid: the
   * search bar and the reset button still show, and a reset dispatches nothing.
   */
  readonly featureFlagLists: readonly FeatureFlagList[];
}

function TogglesPage({ featureFlagLists }: Props) {
  return (
    <DevtoolsTabBody>
      <GlobalSectionComponent>
        <InternalToggleRowComponent header="Debug Marker Animation (admin only)" name="isDebuggingAnimation" />
        <InternalToggleRowComponent
          header="Debug Driver Sign Out Rating Flow"
          name="isDebuggingDriverSignOutRatingFlow"
        />
        <InternalToggleRowComponent
          header="Enable GQL Tracing"
          hint="The tracing links appear in the console log"
          name="isGqlTracingEnabled"
        />
        <InternalToggleRowComponent
          header="Sticky navigation"
          hint="Useful combo with live reload"
          name="isPersistingNavigation"
        />
      </GlobalSectionComponent>
      <GlobalFeatureFlagTogglesComponent lists={featureFlagLists} />
    </DevtoolsTabBody>
  );
}

export const InternalDevtoolsTogglesPageComponent = makeDumbComponent<Props>({
  name: 'InternalDevtoolsTogglesPage',
  component: TogglesPage,
  mocks: { featureFlagLists: [[]] },
});
