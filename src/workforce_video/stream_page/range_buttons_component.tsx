import { StyleSheet } from 'react-native';
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { NEUTRAL_500, NEUTRAL_900, WHITE } from '#design_system/tokens/palette_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { workforceVideoSetActiveTimeRange } from '#workforce_video/streams/streams_actions.ts';
import { TIME_RANGE_OPTIONS, TimeRangeOptionValue } from '#workforce_video/streams/streams_constants.ts';
import { selectWorkforceVideoActiveTimeRange } from '#workforce_video/streams/streams_selectors.ts';

interface Props {
  readonly activeRange: TimeRangeOptionValue;
  readonly onChoose: (range: TimeRangeOptionValue) => void;
}

/** The scrubber's zoom. */
function WorkforceVideoRangeButtons({ activeRange, onChoose }: Props) {
  return (
    <GlobalViewComponent style={styles.row}>
      {TIME_RANGE_OPTIONS.map(({ value, displayName }) => (
        <GlobalTouchableComponent
          key={value}
          aria-checked={value === activeRange}
          onPress={() => onChoose(value)}
          role="radio"
          style={[styles.button, value === activeRange && styles.active]}
          testID={`stream-range-${value}`}
        >
          <GlobalTextComponent
            fontColor={value === activeRange ? WHITE : NEUTRAL_500}
            fontSize="xs"
            fontWeight="medium"
            textAlign="center"
          >
            {displayName}
          </GlobalTextComponent>
        </GlobalTouchableComponent>
      ))}
    </GlobalViewComponent>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', marginTop: distances.xs },
  button: { borderRadius: borderRadii.round, height: distances.xxl, justifyContent: 'center', width: 80 },
  active: { backgroundColor: NEUTRAL_900 },
});

export const WorkforceVideoRangeButtonsComponent = makeConnectedComponent({
  name: 'WorkforceVideoRangeButtons',
  component: WorkforceVideoRangeButtons,
  selectors: { activeRange: selectWorkforceVideoActiveTimeRange },
  mapDispatchToProps: { onChoose: workforceVideoSetActiveTimeRange },
  mocks: { activeRange: Object.values(TimeRangeOptionValue) },
});
