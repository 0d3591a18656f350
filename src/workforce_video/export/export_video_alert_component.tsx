/*
 * Shows the alert that downloads a stretch of a stream and follows it to its end. useExport asks
 * for permission, runs saveSegment and keeps the progress in a single state, from which the
 * component draws its card. The state goes from "unpermitted" through "downloading" to "saved" or
 * "failed", and a refused permission closes the alert instead. Once saved, the address in the
 * state is what the OPEN button passes to openVideo.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import type { AlertViewProps } from '#alerts/blocking_alerts/blocking_alert_types.ts';
import { makeWorkforceVideoDownloadAlertContent } from '#alerts/blocking_alerts/blocking_alerts_actions.ts';
import { MILLISECONDS_IN_MINUTE } from '#core/time/time_constants.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { useOnceAfterMount } from '#design_system/primitives/once_after_mount.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances, iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { deviceLinks } from '#device/system/links.ts';
import { jan_2_2019_12pm_Utc } from '#mocks/test_instants_constants.ts';
import { requestPermission } from '#platform/permissions/runtime_permissions.ts';
import { makeSegmentFileName, saveSegment } from '#workforce_video/export/segment_export.ts';
import { formatSegment } from '#workforce_video/streams/stream_times.ts';

/**
 * Each step carries just the data its view needs, so a percentage can't be read once the video is
 * saved, nor an address before. "unpermitted" is also the state while the question is still open.
 */
type Export =
  | { readonly step: 'unpermitted' }
  | { readonly step: 'downloading'; readonly percent: number }
  | { readonly step: 'saved'; readonly address: string }
  | { readonly step: 'failed' };

/**
 * Keyed by step, without an entry for "unpermitted", so the component must return before it looks
 * up a header. The colors are names in the theme's palette, not values.
 */
const headers = {
  downloading: { icon: 'file-download', color: 'black', text: 'Downloading segment' },
  saved: { icon: 'check-circle', color: 'green', text: 'Download complete!' },
  failed: { icon: 'error', color: 'red', text: 'Oops! Something went wrong.' },
} as const;

/**
 * Widens the touch area around the short word OPEN by 30 on each side without moving the layout.
 */
const openHitSlop = { top: 30, bottom: 30, left: 30, right: 30 };

type Props = AlertViewProps<'workforceVideoDownload'>;

/** A tap beside the alert closes it. The download then goes on, and the video is saved without a word. */
function WorkforceVideoExportVideoAlert({ theme, ...alert }: Props & ThemedProps) {
  // Called ahead of the early return, because React needs the same hooks in the same order at each
  // render.
  const state = useExport(alert);
  // Nothing of the card is drawn until permission is granted. The check also narrows the type, so
  // that the step can index the headers.
  if (state.step === 'unpermitted') return null;
  const palette = themedColors[theme];
  const styles = themedStyles[theme];
  const header = headers[state.step];
  return (
    <GlobalViewComponent style={styles.card} testID="segment-download">
      <GlobalViewComponent style={styles.row}>
        <GlobalIconComponent
          color={palette[header.color]}
          name={header.icon}
          set="MaterialIcon"
          size={iconSizes.medium}
        />
        <GlobalViewComponent style={flexOne}>
          <GlobalTextComponent fontSize="large" fontWeight="medium">
            {header.text}
          </GlobalTextComponent>
        </GlobalViewComponent>
      </GlobalViewComponent>
      {state.step === 'downloading' && (
        <>
          <GlobalTextComponent fontColor={palette.gray800} fontSize="small">
            {formatSegment(alert.content)}
          </GlobalTextComponent>
          {state.percent > 0 && (
            <GlobalViewComponent style={[styles.bar, { width: `${state.percent}%` }]} testID="segment-download-bar" />
          )}
        </>
      )}
      {state.step === 'saved' && (
        <GlobalViewComponent style={styles.row}>
          <GlobalViewComponent style={flexOne}>
            <GlobalTextComponent fontColor={palette.gray800} fontSize="small">
              {makeSegmentFileName(alert.content)}
            </GlobalTextComponent>
          </GlobalViewComponent>
          <GlobalTouchableComponent
            hitSlop={openHitSlop}
            onPress={() => openVideo(state.address)}
            testID="segment-download-open"
          >
            <GlobalTextComponent fontColor={palette.blue} fontWeight="bold">
              OPEN
            </GlobalTextComponent>
          </GlobalTouchableComponent>
        </GlobalViewComponent>
      )}
    </GlobalViewComponent>
  );
}

function useExport({ content, blockingAlertId, dismiss }: Props): Export {
  const [state, setState] = useState<Export>({ step: 'unpermitted' });

  async function run(): Promise<void> {
    const answer = await requestPermission(
      'WRITE_EXTERNAL_STORAGE',
      'Permission to Write to External Storage',
      'Korvane Sites needs permission to allow you to download videos to your camera roll.',
    );
    // Ends the run while the state is still "unpermitted", so a refused alert goes away without
    // its card having been drawn.
    if (answer !== 'granted') return dismiss(blockingAlertId);
    const showPercent = (percent: number) => setState({ step: 'downloading', percent });
    // Brings up the card before the first progress report. The bar is drawn only above 0, so at
    // first the header and the segment's times stand alone; a report of 40 then gives a bar 40%
    // wide.
    showPercent(0);
    // Both endings are handled here, so a refusal by the gateway, a broken transfer and a failed
    // save all show the same "failed" card, and the error itself isn't shown.
    await saveSegment(content, showPercent).then(
      (address) => setState({ step: 'saved', address }),
      () => setState({ step: 'failed' }),
    );
  }
  // Must run once per alert: a second run would ask again and save the video a second time. Since
  // the run isn't tied to the card, closing the alert doesn't stop it.
  useOnceAfterMount(() => void run());
  return state;
}

/**
 * Takes the address as saveSegment answered it: on iOS that of the photo library app, elsewhere
 * that of the video itself.
 */
function openVideo(address: string): void {
  deviceLinks.current.open(address).catch(() => {
    // No app on the phone plays the video, but it is in the library all the same.
  });
}

/**
 * Made for each theme and picked by its name in the component. The bar has no width here, as the
 * percentage supplies it at each render.
 */
const themedStyles = createThemedObject(({ white, blue }) =>
  StyleSheet.create({
    card: {
      alignSelf: 'center',
      backgroundColor: white,
      borderRadius: 16,
      gap: distances.small,
      padding: distances.large,
      width: '90%',
    },
    row: { alignItems: 'center', flexDirection: 'row', gap: distances.xs },
    bar: { backgroundColor: blue, borderRadius: borderRadii.large, height: distances.xs },
  }),
);

/**
 * withTheme supplies the theme, which is why Props doesn't ask for it. The mock is a segment of
 * one minute.
 */
export const WorkforceVideoExportVideoAlertComponent = makeDumbComponent<Props>({
  name: 'WorkforceVideoExportVideoAlert',
  component: withTheme(WorkforceVideoExportVideoAlert),
  mocks: {
    blockingAlertId: ['blocking-alert-1'],
    dismiss: [() => {}],
    content: [
      makeWorkforceVideoDownloadAlertContent({
        startMs: jan_2_2019_12pm_Utc,
        endMs: jan_2_2019_12pm_Utc + MILLISECONDS_IN_MINUTE,
        hostUrl: 'https://cloud.example',
        stream: { id: 1 },
        cameraDevice: { id: 1, vmsId: 1, name: 'Lobby' },
      }),
    ],
  },
});
