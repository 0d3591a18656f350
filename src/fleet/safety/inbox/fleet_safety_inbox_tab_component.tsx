import { makeConnectedComponent, makeDumbComponent } from '#design_system/component_factory.tsx';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import type { SafetyEventListProps } from '#fleet/safety/inbox/safety_event_list.tsx';
import { SafetyEventList } from '#fleet/safety/inbox/safety_event_list.tsx';
import {
  fleetSafetySetActiveCursor,
  fleetSafetySetActiveCursorToNextPage,
  fleetSafetyViewIncomingEvents,
} from '#fleet/safety/inbox/safety_inbox_actions.ts';
import { mockSafetyInboxEvent } from '#fleet/safety/inbox/safety_inbox_mocks.ts';
import {
  selectFleetSafetyInboxIncomingInvestigatedEventsCount,
  selectFleetSafetyInboxIncomingNeedsReviewEventsCount,
  selectFleetSafetyInboxNumberOfFilters,
  selectFleetSafetyInvestigatedEventLoadingInitialPayload,
  selectFleetSafetyInvestigatedEvents,
  selectFleetSafetyInvestigatedEventTotalCount,
  selectFleetSafetyInvestigatedLoadingNextPage,
  selectFleetSafetyNeedsReviewEventLoadingInitialPayload,
  selectFleetSafetyNeedsReviewEvents,
  selectFleetSafetyNeedsReviewEventTotalCount,
  selectFleetSafetyNeedsReviewLoadingNextPage,
} from '#fleet/safety/inbox/safety_inbox_selectors.ts';
import { selectFleetHasCoachingReadPermissions } from '#frame/feature_flags/fleet_permissions_selectors.ts';
import { withTranslate } from '#localization/with_translate.tsx';
import { SafetyTab } from '#navigation/fleet_paths_constants.ts';

const List = withTranslate(withTheme(SafetyEventList));

const sharedSelectors = {
  numFilters: selectFleetSafetyInboxNumberOfFilters,
  mayReadCoaching: selectFleetHasCoachingReadPermissions,
};

const mapDispatchToProps = {
  onViewIncoming: fleetSafetyViewIncomingEvents,
  onNextPage: fleetSafetySetActiveCursorToNextPage,
  onSetActiveCursor: fleetSafetySetActiveCursor,
};

const mocks = {
  searchQuery: [''],
  isSearch: [false, true],
  events: [[mockSafetyInboxEvent], []],
  incomingCount: [0, 1, 2],
  isLoadingNextPage: [false, true],
  isLoadingFirstPage: [false, true],
  totalCount: [1, 0],
  numFilters: [0, 2],
  mayReadCoaching: [true, false],
} as const;

// One connection a tab, so that news of the one don't draw the other.
const NeedsReviewList = makeConnectedComponent({
  name: 'FleetSafetyInboxNeedsReviewList',
  component: List,
  selectors: {
    ...sharedSelectors,
    events: selectFleetSafetyNeedsReviewEvents,
    incomingCount: selectFleetSafetyInboxIncomingNeedsReviewEventsCount,
    isLoadingNextPage: selectFleetSafetyNeedsReviewLoadingNextPage,
    isLoadingFirstPage: selectFleetSafetyNeedsReviewEventLoadingInitialPayload,
    totalCount: selectFleetSafetyNeedsReviewEventTotalCount,
  },
  mapDispatchToProps,
  mocks: { ...mocks, tab: [SafetyTab.NeedsReview] },
});

const InvestigatedList = makeConnectedComponent({
  name: 'FleetSafetyInboxInvestigatedList',
  component: List,
  selectors: {
    ...sharedSelectors,
    events: selectFleetSafetyInvestigatedEvents,
    incomingCount: selectFleetSafetyInboxIncomingInvestigatedEventsCount,
    isLoadingNextPage: selectFleetSafetyInvestigatedLoadingNextPage,
    isLoadingFirstPage: selectFleetSafetyInvestigatedEventLoadingInitialPayload,
    totalCount: selectFleetSafetyInvestigatedEventTotalCount,
  },
  mapDispatchToProps,
  mocks: { ...mocks, tab: [SafetyTab.Investigated] },
});

type Props = Pick<SafetyEventListProps, 'tab' | 'searchQuery' | 'isSearch'>;

function FleetSafetyInboxTab(props: Props) {
  return props.tab === SafetyTab.NeedsReview ? <NeedsReviewList {...props} /> : <InvestigatedList {...props} />;
}

export const FleetSafetyInboxTabComponent = makeDumbComponent<Props>({
  name: 'FleetSafetyInboxTab',
  component: FleetSafetyInboxTab,
  mocks: { tab: [SafetyTab.NeedsReview, SafetyTab.Investigated], searchQuery: [''], isSearch: [false, true] },
});
