/*
 * Draws a bar that compares the cameras a gateway has, plus those selected, with the most it may
 * have. The counts are cut into three segments, each drawn as a percentage of a common total, and
 * each segment's kind serves as its style key, React key and test ID.
 */
import { StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { BLUE_300, BLUE_500, NEUTRAL_200, RED_400 } from '#design_system/tokens/palette_constants.ts';
import { baseDistance, borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { workforceVideoAddCamerasTexts } from '#workforce_video/add_cameras/forms/add_cameras_styles_constants.ts';
import { MAX_CAMERA_DEVICES_PER_SITE_GATEWAY } from '#workforce_video/cameras/camera_models_constants.ts';

interface Props {
  readonly existing: number;
  readonly selected: number;
  readonly max: number;
}

/** How full a gateway would be. Beyond its limit the bar stands for all of the cameras. */
function CapacityIndicator({ existing, selected, max }: Props) {
  const styles = workforceVideoCapacityIndicatorStyles;
  // With max 20, existing 15 and selected 8 the total is 23. The segments are then 15 existing, 5
  // selected that still fit and 3 in excess, or about 65%, 22% and 13% of the bar. With 2 selected
  // the total stays 20, and the 3 free places show as bare track.
  const total = Math.max(max, existing + selected);
  const segments = [
    ['existing', existing],
    ['selected', Math.max(0, Math.min(selected, max - existing))],
    ['excess', Math.max(0, existing + selected - max)],
  ] as const;
  // A total of 0 needs its own case, as 0 / 0 would give a width of "NaN%".
  return (
    <GlobalViewComponent style={styles.indicator}>
      <GlobalTextComponent {...workforceVideoAddCamerasTexts.rowDetails} textAlign="right">
        {`${max} max`}
      </GlobalTextComponent>
      <GlobalViewComponent style={styles.track}>
        {segments.map(([kind, count]) => (
          <GlobalViewComponent
            key={kind}
            style={[styles[kind], { width: `${total === 0 ? 0 : (100 * count) / total}%` }]}
            testID={`Capacity-${kind}`}
          />
        ))}
      </GlobalViewComponent>
    </GlobalViewComponent>
  );
}

/**
 * The names `existing`, `selected` and `excess` must match the kinds of the segments, which look
 * their colour up here. The hidden overflow clips the square segments to the track's round
 * corners.
 */
export const workforceVideoCapacityIndicatorStyles = StyleSheet.create({
  indicator: { marginHorizontal: distances.regular, marginBottom: distances.small, gap: distances.xxs },
  track: {
    flexDirection: 'row',
    height: 10 * baseDistance,
    borderRadius: borderRadii.medium,
    backgroundColor: NEUTRAL_200,
    overflow: 'hidden',
  },
  existing: { backgroundColor: BLUE_300 },
  selected: { backgroundColor: BLUE_500 },
  excess: { backgroundColor: RED_400 },
});

/**
 * The second selected count is larger than the first, so the samples differ in how full the bar
 * is.
 */
export const WorkforceVideoCapacityIndicatorComponent = makeDumbComponent({
  name: 'WorkforceVideoCapacityIndicator',
  component: CapacityIndicator,
  mocks: { existing: [20, 0], selected: [3, 8], max: [MAX_CAMERA_DEVICES_PER_SITE_GATEWAY] },
});
