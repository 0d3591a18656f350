/*
 * Offers the next step of an app update as a row on the settings page: running progress, else a
 * download, else an installation. The codepush selectors tell which steps apply, and the first in
 * that order wins. A press on download or install does not act yet but opens a blocking alert,
 * whose primary button dispatches the manual action that the settings reducer turns into a
 * codepush action.
 */
import { StyleSheet } from 'react-native';
import type { BaseAlertContent } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { globalEnqueueBaseBlockingAlert } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalAlertCountBadgeComponent } from '#design_system/gauges/global_alert_count_badge_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { GlobalRowComponent } from '#design_system/rows/global_row_component.tsx';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import {
  driverManuallyDownloadAppUpdate,
  driverManuallyInstallAppUpdate,
} from '#driver/settings/driver_settings_actions.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import {
  selectGlobalCodepushDownloadProgress,
  selectGlobalCodepushHasUpdateToDownload,
  selectGlobalCodepushHasUpdateToInstall,
} from '#platform/script_updates/codepush_selectors.ts';

interface Props extends TranslateProps {
  readonly downloadProgress: number | undefined;
  /**
   * May be true together with hasUpdateToInstall; the download row then hides the install row.
   */
  readonly hasUpdateToDownload: boolean;
  readonly hasUpdateToInstall: boolean;
  readonly showAlert: (content: BaseAlertContent & { readonly dismissOnPressMask: boolean }) => void;
  readonly download: () => void;
  readonly install: () => void;
}

/**
 * Shared by both alerts, which add their own title, texts and callback after the spread. The
 * alerts are given translation ids, not translated strings.
 */
const question = { cancelButtonText: { id: 'reusable-verb-cancel' }, dismissOnPressMask: true };

/** The next step of an update. Draws nothing while there is none. */
function DriverSettingsUpdateRow(props: Props) {
  const { downloadProgress, showAlert, translate } = props;
  // Compared with undefined because 0 is a progress too: a download at its start shows "0%", and
  // 38 shows "38%". This row has no onPress and hides the other two steps, so neither can be
  // started from here meanwhile.
  if (downloadProgress !== undefined) {
    return (
      <GlobalRowComponent
        header={translate('codepush-app-downloading')}
        subheaders={[`${downloadProgress}%`]}
        testID="driver-settings-updateProgress"
      />
    );
  }
  if (props.hasUpdateToDownload) {
    // props.download is passed on, not called, so the press itself starts no download.
    const ask = () =>
      showAlert({
        ...question,
        title: { id: 'codepush-downloadUpdatePrompt' },
        subtitle: { id: 'codepush-downloadUpdatePromptContent' },
        primaryButtonText: { id: 'reusable-verb-download' },
        primaryButtonCallback: props.download,
      });
    return (
      <GlobalRowComponent
        header="Download update"
        onPress={ask}
        rightContent={<Badge />}
        testID="driver-settings-downloadUpdate"
      />
    );
  }
  // By now no download is running and none is offered, so an update that is ready to install gets
  // its turn.
  if (!props.hasUpdateToInstall) return null;
  const ask = () =>
    showAlert({
      ...question,
      title: { id: 'codepush-installUpdatePrompt' },
      subtitle: { id: 'settings-alerts-softwareUpdateConfirm' },
      primaryButtonText: { id: 'reusable-verb-install' },
      primaryButtonCallback: props.install,
    });
  return (
    <GlobalRowComponent
      header={translate('codepush-installUpdate')}
      onPress={ask}
      rightContent={<Badge />}
      testID="driver-settings-installUpdate"
    />
  );
}

/** The badge takes no room of its own. */
function Badge() {
  return (
    <GlobalViewComponent style={styles.badge}>
      <GlobalAlertCountBadgeComponent count={1} size={iconSizes.medium} />
    </GlobalViewComponent>
  );
}

/**
 * The box uses the same size token as the badge it holds, so the two must change together.
 */
const styles = StyleSheet.create({ badge: { width: iconSizes.medium, height: iconSizes.medium } });

/**
 * Connected separately, so the settings page can place the row without carrying the update state
 * among its own props.
 */
export const DriverSettingsUpdateRowComponent = makeConnectedComponent({
  name: 'DriverSettingsUpdateRow',
  component: withTranslate(DriverSettingsUpdateRow),
  selectors: {
    downloadProgress: selectGlobalCodepushDownloadProgress,
    hasUpdateToDownload: selectGlobalCodepushHasUpdateToDownload,
    hasUpdateToInstall: selectGlobalCodepushHasUpdateToInstall,
  },
  mapDispatchToProps: {
    showAlert: globalEnqueueBaseBlockingAlert,
    download: driverManuallyDownloadAppUpdate,
    install: driverManuallyInstallAppUpdate,
  },
  mocks: { downloadProgress: [undefined, 38], hasUpdateToDownload: [true, false], hasUpdateToInstall: [true, false] },
});
