/*
 * Builds the devtools tab that shows facts about the running app: build and device, clocks,
 * mutation log and pending action queues. Build constants are read straight from their module,
 * while the device, connection and clock values come from the store through the selectors at the
 * end. The nested build info, mutation log and queue sections get no props from this page.
 */
import { selectGlobalNetInfoConnectionType } from '#connection/network_state/global_net_info_selectors.ts';
import {
  BRIX_BUILD_TYPE,
  BUNDLE_VERSION_AND_BUILD_NUMBER,
  NODE_ENV,
  SENTRY_RELEASE_ID,
  SHA,
} from '#core/build/build_info.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalAccordionRowComponent } from '#design_system/rows/global_accordion_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import {
  selectDriverLastLoggedSyncedClockDevToolsSubheaders,
  selectDriverPrevLoggedSyncedClockDevToolsSubheaders,
} from '#frame/clocks/clock_log_selectors.ts';
import { selectDriverSyncedClockDevToolsSubheaders } from '#frame/clocks/heartbeat_selectors.ts';
import { selectDriverUseSyncedClockInDriverApp } from '#frame/feature_flags/driver_features_selectors.ts';
import { selectGlobalDeviceInfo } from '#frame/phone/device_info_selectors.ts';
import type { DeviceInfoState } from '#frame/phone/device_info_state.ts';
import { mockDeviceInfoState } from '#frame/phone/device_info_state.ts';
import { DevtoolsTabBody } from '#internal/devtools/devtools_frames.tsx';
import { DriverBuildInfoComponent } from '#internal/devtools/info/driver_build_info_component.tsx';
import { InternalPendingActionQueuesSectionComponent } from '#internal/devtools/queues/internal_pending_action_queues_section_component.tsx';
import { InternalMutationLogComponent } from '#internal/mutation_log/internal_mutation_log_component.tsx';

/**
 * Lines of text for one row. Null and undefined both mean that there is nothing to show.
 */
type Lines = readonly string[] | null | undefined;

interface Props {
  readonly device: DeviceInfoState;
  readonly connectionType: string | null | undefined;
  readonly usesSyncedClock: boolean;
  /**
   * The row for these stays even without lines, as null is turned into undefined for it; the two
   * log rows below disappear instead.
   */
  readonly clockLines: Lines;
  /**
   * An empty array is truthy, so it would still show the row's header; only null or undefined
   * leaves the row out.
   */
  readonly previousClockLogLines: Lines;
  readonly lastClockLogLines: Lines;
}

function InfoPage(props: Props) {
  const { device, previousClockLogLines, lastClockLogLines } = props;
  // The environment row uses the constants' own names as labels, so renaming an import changes the
  // text: a NODE_ENV of 'test' reads 'NODE_ENV: test'. An undefined constant still gets its line,
  // reading 'undefined', because the template makes text of it. The joined device lines behave
  // differently: join writes nothing for a null or undefined part and leaves just the space. The
  // hash shows up from two sources, SHA from the build constants and `device.sha` from the store,
  // so the two can be compared.
  return (
    <DevtoolsTabBody>
      <GlobalAccordionRowComponent title="General">
        <DriverBuildInfoComponent />
        <GlobalRowComponent
          header="Environment"
          subheaders={Object.entries({ NODE_ENV, BRIX_BUILD_TYPE, SENTRY_RELEASE_ID, SHA }).map(
            ([name, value]) => `${name}: ${value}`,
          )}
        />
        <GlobalRowComponent
          header="Device info"
          subheaders={[
            [device.model, device.systemName, device.systemVersion].join(' '),
            [device.bundleId, device.systemName, BUNDLE_VERSION_AND_BUILD_NUMBER].join(' '),
            device.sha,
            `deviceUUID: ${device.deviceUuid}`,
            `sessionUUID: ${device.sessionUuid}`,
          ]}
        />
        <GlobalRowComponent header="Network Connection Type" subheaders={[props.connectionType]} />
      </GlobalAccordionRowComponent>
      <GlobalHorizontalDividerComponent />
      <GlobalAccordionRowComponent title="Clocks">
        <GlobalRowComponent header={`Is Using Synced Clock: ${props.usesSyncedClock}`} />
        <GlobalRowComponent header="Driver Synced Clock" subheaders={props.clockLines ?? undefined} />
        {previousClockLogLines && (
          <GlobalRowComponent header="Driver Prev Synced Clock Log" subheaders={previousClockLogLines} />
        )}
        {lastClockLogLines && (
          <GlobalRowComponent header="Driver Last Synced Clock Log" subheaders={lastClockLogLines} />
        )}
      </GlobalAccordionRowComponent>
      <GlobalHorizontalDividerComponent />
      <GlobalAccordionRowComponent title="Mutation Log">
        <InternalMutationLogComponent />
      </GlobalAccordionRowComponent>
      <GlobalHorizontalDividerComponent />
      <GlobalAccordionRowComponent title="Pending Action Queues">
        <InternalPendingActionQueuesSectionComponent />
      </GlobalAccordionRowComponent>
    </DevtoolsTabBody>
  );
}

/**
 * The keys under `selectors` are the prop names of InfoPage, so a new prop needs an entry here.
 * The mocks give both log props an undefined and a filled value, which covers the page with and
 * without those rows.
 */
export const InternalDevtoolsInfoPageComponent = makeConnectedComponent({
  name: 'InternalDevtoolsInfoPage',
  component: InfoPage,
  selectors: {
    device: selectGlobalDeviceInfo,
    connectionType: selectGlobalNetInfoConnectionType,
    usesSyncedClock: selectDriverUseSyncedClockInDriverApp,
    clockLines: selectDriverSyncedClockDevToolsSubheaders,
    previousClockLogLines: selectDriverPrevLoggedSyncedClockDevToolsSubheaders,
    lastClockLogLines: selectDriverLastLoggedSyncedClockDevToolsSubheaders,
  },
  mapDispatchToProps: {},
  mocks: {
    device: [mockDeviceInfoState],
    connectionType: ['wifi'],
    usesSyncedClock: [true, false],
    clockLines: [['source: backend']],
    previousClockLogLines: [undefined, ['source: device']],
    lastClockLogLines: [undefined, ['source: backend']],
  },
});
