/*
 * Shows the alert in which a viewer picks a video and follows its way into the photo library. A
 * single state leads through it: storage permission is asked first, then the entries are listed,
 * then a bar shows the progress, and a mark tells how it ended. The entries and the transfer come
 * from the functions in `video_downloads.ts`; this component only turns their progress and outcome
 * into steps. No step leads back to the list, so another video needs a new alert.
 */
import { useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { AlertCard } from '#alerts/blocking_alerts/alert_card.tsx';
import type { AlertViewProps } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeVideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { Screen } from '#design_system/tokens/screen_constants.ts';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { mockDownloadRequest } from '#fleet/safety/download/download_mocks.ts';
import type { DownloadEntry } from '#fleet/safety/download/video_downloads.ts';
import { listDownloadEntries, saveFirstVideo } from '#fleet/safety/download/video_downloads.ts';
import type { TranslateProps } from '#localization/localization_context.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import { requestPermission } from '#platform/permissions/runtime_permissions.ts';
import { FleetSafetyVideoSpinnerComponent } from '#safety_events/player/fleet_safety_video_spinner_component.tsx';

/**
 * The percentage exists only while transferring, so the compiler rejects reading it in another
 * step. The usual way is unpermitted, choosing, transferring, and then saved or failed.
 */
type Download =
  | { readonly step: 'unpermitted' | 'choosing' | 'saved' | 'failed' }
  | { readonly step: 'transferring'; readonly percent: number };

/**
 * One title for each step. `satisfies` makes the build fail when a step is added to `Download`
 * without a title here, while `as const` keeps the keys as literals.
 */
const titleKeys = {
  unpermitted: 'fleet-safety-enableStoragePermissions',
  choosing: 'fleet-safety-chooseAVideo',
  transferring: 'fleet-safety-downloadingVideo',
  saved: 'fleet-safety-videoDownloaded',
  failed: 'fleet-safety-videoDownloadFailed',
} as const satisfies Record<Download['step'], string>;

/**
 * Only the two final steps have a mark. The colors are names that are looked up in the current
 * theme when the mark is drawn.
 */
const endMarks = { saved: { icon: 'check', color: 'green' }, failed: { icon: 'close', color: 'red' } } as const;
/**
 * Used for the picture and for the gray box behind it, so a row keeps its layout when a still is
 * missing or not yet loaded.
 */
const stillSize = { width: 100, height: 55 };

type Props = Pick<AlertViewProps<'videoDownload'>, 'content'> & Pick<TranslateProps, 'translate'> & ThemedProps;

/** The alert never dismisses itself. A transfer goes on when somebody dismisses the alert. */
function FleetSafetyActionsMenuDownload({ content, translate, theme }: Props) {
  const styles = safetyActionsMenuDownloadStyles[theme];
  // Starts with the request for permission as title, which is true until the answer arrives. Any
  // answer other than 'granted' leaves the alert in this step, without a list.
  const [download, setDownload] = useState<Download>({ step: 'unpermitted' });
  // A ref and not state, because changing it must not cause a render.
  const hasAsked = useRef(false);
  // The empty dependency list ties the question to mounting. The ref also covers React's strict
  // mode, which runs effects twice in development and would otherwise ask twice.
  useEffect(() => {
    if (hasAsked.current) return;
    hasAsked.current = true;
    // The system's question is asynchronous, so the first render happens before the answer and
    // shows no entries.
    void requestPermission(
      'WRITE_EXTERNAL_STORAGE',
      'Permission To Write to External Storage',
      'Korvane Fleet needs permission to allow you to download videos to your camera roll.',
    ).then((answer) => answer === 'granted' && setDownload({ step: 'choosing' }));
  }, []);

  // Runs the transfer for the pressed entry. All of its renditions are handed over, and
  // `saveFirstVideo` decides which one ends up in the library.
  function choose({ videoUrls }: DownloadEntry) {
    // A recorder camera without a video URL is listed with no renditions. Pressing it does
    // nothing, where starting a transfer would lead straight to 'failed'.
    if (videoUrls.length === 0) return;
    const showPercent = (percent: number) => setDownload({ step: 'transferring', percent });
    // Leaves the list at once, before the server has sent anything. With the list gone, a second
    // entry cannot be pressed while the first is on its way.
    showPercent(0);
    // Both handlers are given to one `then`, so exactly one final step is set for each transfer.
    // The reason for a failure is not shown: a refusal, a broken connection and a full library all
    // end in 'failed'.
    saveFirstVideo(videoUrls, showPercent).then(
      () => setDownload({ step: 'saved' }),
      () => setDownload({ step: 'failed' }),
    );
  }

  // Undefined until the transfer is over, which keeps the icon out of the earlier steps. The check
  // also narrows the step to the keys of `endMarks`.
  const mark = download.step === 'saved' || download.step === 'failed' ? endMarks[download.step] : undefined;
  return (
    <AlertCard maxWidth={0.8 * Screen.width}>
      <GlobalViewComponent style={styles.head} testID="fleet-safety-download">
        <GlobalTextComponent fontSize="regular" fontWeight="medium" id={titleKeys[download.step]} textAlign="center" />
        {download.step === 'transferring' && <FleetSafetyVideoSpinnerComponent size={iconSizes.large} />}
        {mark && (
          <GlobalViewComponent testID={`fleet-safety-download-${download.step}`}>
            <GlobalIconComponent
              color={themedColors[theme][mark.color]}
              name={mark.icon}
              set="MaterialIcon"
              size={iconSizes.large}
            />
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
      {download.step === 'transferring' && (
        <GlobalViewComponent style={[styles.bar, { width: `${download.percent}%` }]} />
      )}
      {download.step === 'choosing' && (
        <ScrollView contentContainerStyle={styles.entries}>
          {listDownloadEntries(content, translate).map((entry) => (
            <GlobalTouchableComponent
              key={entry.cameraId}
              onPress={() => choose(entry)}
              style={styles.entry}
              testID={entry.testID}
            >
              <GlobalViewComponent style={styles.still}>
                {entry.stillUrl ? <GlobalImageComponent {...stillSize} uri={entry.stillUrl} /> : null}
              </GlobalViewComponent>
              <GlobalTextComponent fontColor={themedColors[theme].blue} fontSize="regular">
                {entry.cameraName}
              </GlobalTextComponent>
            </GlobalTouchableComponent>
          ))}
        </ScrollView>
      )}
    </AlertCard>
  );
}

/**
 * The bar has no width here because it changes with the progress: 40 percent is drawn as a width
 * of '40%'.
 */
export const safetyActionsMenuDownloadStyles = createThemedObject(({ blue, gray200 }) =>
  StyleSheet.create({
    head: { alignItems: 'center', gap: distances.regular, padding: distances.large },
    bar: {
      backgroundColor: blue,
      borderRadius: borderRadii.round,
      height: distances.xxs,
      marginBottom: distances.small,
    },
    entries: { paddingBottom: distances.small },
    entry: {
      alignItems: 'center',
      flexDirection: 'row',
      gap: distances.regular,
      paddingHorizontal: distances.large,
      paddingVertical: distances.xs,
    },
    still: { ...stillSize, backgroundColor: gray200 },
  }),
);

/**
 * Nothing is read from the store: `content` is passed in by whoever shows the alert and is the
 * request as it was when it was enqueued.
 */
export const FleetSafetyActionsMenuDownloadComponent = makeConnectedComponent({
  name: 'FleetSafetyActionsMenuDownload',
  component: withTranslate(withTheme(FleetSafetyActionsMenuDownload)),
  selectors: {},
  mapDispatchToProps: {},
  mocks: { content: [makeVideoDownloadAlertContent(mockDownloadRequest)] },
});
