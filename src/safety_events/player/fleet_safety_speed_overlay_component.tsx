/*
 * Shows the vehicle's speed, and the speed limit if there is one, for the moment the video has
 * reached. The start time plus the progress gives that moment, the sample nearest to it is chosen,
 * and the localizers turn its values into the reader's units before they are rounded. Nothing is
 * stored, so every change of progress searches the samples again.
 */
import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, borderWidths, distances } from '#design_system/tokens/spacing_constants.ts';
import type { LocalizersProps, TranslateProps } from '#localization/localization_context.tsx';
import { withLocalizers } from '#localization/with_localizers.tsx';
import { withTranslate } from '#localization/with_translate.tsx';
import type { SpeedSample } from '#safety_events/video/review_video_types.ts';

interface Props extends Pick<TranslateProps, 'translate'>, Pick<LocalizersProps, 'localizers'>, ThemedProps {
  /**
   * Must be on the same time scale as the samples; null, undefined and 0 all hide the overlay.
   */
  readonly locations: readonly SpeedSample[] | null | undefined;
  /** When the first frame was taken. */
  readonly videoStartMs: number | null | undefined;
  readonly videoProgressMs: number;
}

const LIMIT_STEP = 5;

function FleetSafetySpeedOverlay({ locations, videoStartMs, videoProgressMs, localizers, translate, theme }: Props) {
  // The check for an empty list also protects the reduce below, which has no initial value and
  // would throw.
  if (!videoStartMs || !locations?.length) return null;
  // With a start of 1000 and a progress of 500, samples at 1200 and 1600 are 300 and 100 away, so
  // the second one wins.
  const distanceOf = ({ time }: SpeedSample) => Math.abs(time - videoStartMs - videoProgressMs);
  // The samples need no sorting. On a tie the one earlier in the list stays, because the
  // comparison is strict.
  const sample = locations.reduce((nearest, other) => (distanceOf(other) < distanceOf(nearest) ? other : nearest));
  const speed = localizers.speed('mph', sample.ecuOrGpsSpeed ?? 0);
  // Rounds after the conversion, so that a converted limit looks like a road sign: 88.5 becomes
  // 90, and 55 stays 55.
  const limit = LIMIT_STEP * Math.round(localizers.speedLimit('mph', sample.speedLimitMph ?? 0).value / LIMIT_STEP);
  // Touches pass through to whatever lies beneath. A speed that rounds to 0 shows as "--", just
  // like a missing one. The limit uses a ternary because "limit &&" would leave a bare 0 outside a
  // text element.
  return (
    <GlobalViewComponent pointerEvents="none" style={styles[theme].box} testID="fleet-safety-speed-overlay">
      <GlobalTextComponent fontColor={colors.white} fontSize="xxl" fontWeight="medium">
        {String(Math.round(speed.value) || '--')}
      </GlobalTextComponent>
      <GlobalTextComponent fontColor={colors.white} fontSize="xs" fontWeight="medium">
        {speed.label}
      </GlobalTextComponent>
      {limit ? (
        <GlobalViewComponent style={styles[theme].limit}>
          <GlobalTextComponent fontColor={colors.white} fontSize="xxs" fontWeight="bold" textAlign="center">
            {`${translate('fleet-safetySpeedOverlayLimit')} ${limit}`}
          </GlobalTextComponent>
        </GlobalViewComponent>
      ) : null}
    </GlobalViewComponent>
  );
}

/**
 * The box centers its items, so the limit must stretch for its top border to span the full width.
 */
const styles = createThemedObject(({ backgroundDarkSemiTransparent }, day) =>
  StyleSheet.create({
    box: {
      alignItems: 'center',
      alignSelf: 'flex-end',
      backgroundColor: backgroundDarkSemiTransparent,
      borderRadius: borderRadii.medium,
      padding: distances.xs,
    },
    limit: {
      alignSelf: 'stretch',
      borderTopColor: day.gray200,
      borderTopWidth: borderWidths.small,
      marginTop: distances.xs,
      paddingTop: distances.xxs,
    },
  }),
);

/**
 * The second sample has neither speed nor limit and so covers the "--" text.
 */
export const FleetSafetySpeedOverlayComponent = makeConnectedComponent({
  name: 'FleetSafetySpeedOverlay',
  component: withTranslate(withLocalizers(withTheme(FleetSafetySpeedOverlay))),
  selectors: {},
  mapDispatchToProps: {},
  mocks: {
    locations: [[{ time: 1, ecuOrGpsSpeed: 57.4, speedLimitMph: 55 }], [{ time: 1 }]],
    videoStartMs: [1],
    videoProgressMs: [0],
  },
});
