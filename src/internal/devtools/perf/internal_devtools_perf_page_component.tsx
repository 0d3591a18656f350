/*
 * Gathers the performance tools on one tab: the server control, the tagged perf button, a link to
 * the latency metrics and the state of the HoS webview. The webview's figures are only read here,
 * two of them from the toggles and two from the forms, and the rows follow the store when those
 * change. The debug switch below them connects to the store by itself, so its value doesn't pass
 * through this page.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { cleanFormValue } from '#frame/forms/forms_constants.ts';
import {
  selectDriverWebviewHosCalcsHasThrownReason,
  selectDriverWebviewHosCalcsRpcSuccessCount,
} from '#frame/forms/forms_selectors.ts';
import {
  selectDriverWebviewHosCalcsHasBooted,
  selectDriverWebviewHosCalcsHasThrown,
} from '#frame/toggles/toggles_selectors.ts';
import { DevtoolsTabBody } from '#internal/devtools/devtools_frames.tsx';
import { InternalToggleRowComponent } from '#internal/devtools/internal_toggle_row_component.tsx';
import { InternalPerfServerControlComponent } from '#internal/devtools/perf/internal_perf_server_control_component.tsx';
import { InternalTaggedPerfButtonComponent } from '#internal/devtools/perf/internal_tagged_perf_button_component.tsx';
import { navigateToIntenalInteractionLatencyMetricsPage } from '#navigation/navigate_to_internal_actions.ts';

interface Props {
  /**
   * May be undefined, which the page prints as false. Without the conversion by Boolean the row
   * would read "has booted: undefined".
   */
  readonly hasBooted: boolean | undefined;
  readonly hasThrown: boolean | undefined;
  readonly rpcSuccessCount: number;
  /**
   * Holds cleanFormValue when there is no reason to show, and the row then says "N/A". Any other
   * text appears as it is, such as "reason: timed out".
   */
  readonly thrownReason: string;
  readonly openLatencyMetrics: () => void;
}

/**
 * The whole webview state is one row with four subheaders, so it is there even before anything has
 * booted or thrown. The toggle row gets just a header and a name, as its own connection adds the
 * state and the action.
 */
function PerfPage({ hasBooted, hasThrown, rpcSuccessCount, thrownReason, openLatencyMetrics }: Props) {
  return (
    <DevtoolsTabBody>
      <InternalPerfServerControlComponent />
      <GlobalSectionComponent>
        <InternalTaggedPerfButtonComponent />
      </GlobalSectionComponent>
      <GlobalSectionComponent>
        <GlobalNavRowComponent
          header="Interaction Latency Metrics"
          onPress={openLatencyMetrics}
          testID="dev-tools-latency-metrics"
        />
      </GlobalSectionComponent>
      <GlobalSectionComponent>
        <GlobalRowComponent
          header="HoS Webview (w6 only)"
          subheaders={[
            `has booted: ${Boolean(hasBooted)}`,
            `RPC count: ${rpcSuccessCount}`,
            `has thrown: ${Boolean(hasThrown)}`,
            `reason: ${thrownReason === cleanFormValue ? 'N/A' : thrownReason}`,
          ]}
        />
        <InternalToggleRowComponent header="Debug Webview Hos calculations" name="debugWebviewHosCalcs" />
      </GlobalSectionComponent>
    </DevtoolsTabBody>
  );
}

/**
 * The mocks cover both readings of the reason: cleanFormValue for "N/A" and a real text.
 */
export const InternalDevtoolsPerfPageComponent = makeConnectedComponent({
  name: 'InternalDevtoolsPerfPage',
  component: PerfPage,
  selectors: {
    hasBooted: selectDriverWebviewHosCalcsHasBooted,
    hasThrown: selectDriverWebviewHosCalcsHasThrown,
    rpcSuccessCount: selectDriverWebviewHosCalcsRpcSuccessCount,
    thrownReason: selectDriverWebviewHosCalcsHasThrownReason,
  },
  mapDispatchToProps: { openLatencyMetrics: () => navigateToIntenalInteractionLatencyMetricsPage() },
  mocks: {
    hasBooted: [true, false],
    hasThrown: [false, true],
    rpcSuccessCount: [12],
    thrownReason: [cleanFormValue, 'timed out'],
  },
});
