/*
 * Lists assorted developer actions in one section: crashes, a test log entry, a restart, links to
 * two further pages, the backend override and a sample rating dialog. The crash and override
 * entries are components that bring their own behaviour. The restart is called directly, and the
 * remaining rows call props that the connection binds to the store.
 */
import { globalEnqueueRatingBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalSectionComponent } from '#design_system/layout/global_section_component.tsx';
import { joinElements } from '#design_system/primitives/join_elements.tsx';
import { GlobalNavRowComponent } from '#design_system/rows/global_nav_row_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { deviceIdentity } from '#device/system/identity.ts';
import { safelyRestartApp } from '#frame/persistence/safe_restart_commands.ts';
import { DevtoolsTabBody } from '#internal/devtools/devtools_frames.tsx';
import { GlobalBaseURLOverrideComponent } from '#internal/devtools/misc/global_base_url_override_component.tsx';
import { InternalCrashButtonComponent } from '#internal/devtools/misc/internal_crash_button_component.tsx';
import {
  navigateToInternalDevtoolsDriverMediaUploadsPage,
  navigateToInternalRambundleInfoPage,
} from '#navigation/navigate_to_internal_actions.ts';
import { globalLogSomethingForTesting } from '#platform/event_logger/event_logger_actions.ts';

interface Props {
  readonly logSomething: () => void;
  readonly openMediaUploads: () => void;
  readonly openRambundleInfo: () => void;
  readonly showRatingFlow: () => void;
}

function MiscPage(props: Props) {
  // The rows form an array for joinElements, so each needs a key, and a new action needs only one
  // more entry here. The crash entry counts as a single element although it draws two rows, which
  // is why it places the divider between them itself.
  const rows = [
    <InternalCrashButtonComponent key="crash" />,
    <GlobalRowComponent
      key="log"
      header="Log something (testing)"
      onPress={props.logSomething}
      testID="devtools-log-something"
    />,
    <GlobalRowComponent
      key="restart"
      header="Safely restart app"
      onPress={() => void safelyRestartApp('devtools')}
      testID="devtools-restart"
    />,
    <GlobalNavRowComponent
      key="uploads"
      header="Driver Media Uploads"
      onPress={props.openMediaUploads}
      testID="devtools-media-uploads"
    />,
    <GlobalNavRowComponent
      key="modules"
      header="Rambundle Info"
      onPress={props.openRambundleInfo}
      testID="devtools-rambundle"
    />,
    <GlobalBaseURLOverrideComponent key="url" />,
    <GlobalRowComponent
      key="rating"
      header="Show Rating Flow"
      onPress={props.showRatingFlow}
      testID="devtools-rating-flow"
    />,
  ];
  return (
    <DevtoolsTabBody>
      <GlobalSectionComponent>{joinElements(rows, <GlobalHorizontalDividerComponent inset />)}</GlobalSectionComponent>
    </DevtoolsTabBody>
  );
}

/**
 * Builds the action that queues a rating dialog with sample texts. The connection maps it like any
 * other action creator, so a press dispatches what it returns.
 */
function showSampleRating() {
  // Read at each press and not when the module loads, so it uses the identity that is current
  // then. Every system other than 'android' gets 'app'.
  const store = deviceIdentity.current.operatingSystem === 'android' ? 'play' : 'app';
  return globalEnqueueRatingBlockingAlert({
    ratingTitle: 'How would you rate My App?',
    ratingSubtitle: 'Tap the number of stars you would give us on a scale from 1-5.',
    // The texts depend on the stars, and they don't all change at the same count: this title
    // changes above 3, the subtitle and the primary button above 4. Four stars therefore get the
    // thanks together with the question about improvements and "Leave Feedback", while five get
    // the store text and "Submit a Review".
    feedbackTitleForStarValue: (stars) => (stars > 3 ? 'Thanks for your feedback!' : 'Sorry to hear that.'),
    feedbackSubtitleForStarValue: (stars) =>
      stars > 4
        ? `Tell us what you love about Korvane on the ${store} store.`
        : 'Mind telling us what we could improve? Our team reads every comment.',
    feedbackPrimaryButtonTitleForStarValue: (stars) => (stars > 4 ? 'Submit a Review' : 'Leave Feedback'),
    feedbackDismissButtonTitle: 'Not Now',
  });
}

export const InternalDevtoolsMiscPageComponent = makeConnectedComponent({
  name: 'InternalDevtoolsMiscPage',
  component: MiscPage,
  selectors: {},
  mapDispatchToProps: {
    logSomething: globalLogSomethingForTesting,
    // The wrapper keeps arguments that the row may pass to onPress away from the navigation
    // function.
    openMediaUploads: () => navigateToInternalDevtoolsDriverMediaUploadsPage(),
    openRambundleInfo: () => navigateToInternalRambundleInfoPage(),
    showRatingFlow: showSampleRating,
  },
  mocks: { logSomething: [() => {}] },
});
