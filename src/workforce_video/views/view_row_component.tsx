import { FlatList, StyleSheet } from 'react-native';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalHorizontalDividerComponent } from '#design_system/layout/global_horizontal_divider_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';
import { flexOne } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { STILL_LIST_SCREENS, VIDEO_ASPECT_RATIO } from '#workforce_video/streams/streams_constants.ts';
import type { WorkforceVideoViewStream, WorkforceVideoViewWithStreams } from '#workforce_video/streams/views_types.ts';
import { WorkforceVideoStillComponent } from '#workforce_video/video/still_component.tsx';
import { mockViewWithStreams } from '#workforce_video/views/view_mocks_constants.ts';

interface Props {
  readonly view: WorkforceVideoViewWithStreams;
  readonly onOpenView: (view: { readonly viewUuid: string }) => void;
  readonly onOpenStream: (stream: { readonly streamId: number }) => void;
}

const STILL_HEIGHT = 48;

function WorkforceVideoViewRow({ view, onOpenView, onOpenStream, theme }: Props & ThemedProps) {
  const styles = themedStyles[theme];
  const renderStill = ({ item }: { readonly item: WorkforceVideoViewStream }) => (
    <GlobalTouchableComponent
      onPress={() => onOpenStream({ streamId: item.id })}
      spokenName={item.cameraDevice.name}
      style={styles.still}
      testID={`StillStrip-stream-${item.uuid}`}
    >
      <WorkforceVideoStillComponent height="100%" stillUrl={item.stillUrl} width="100%" />
    </GlobalTouchableComponent>
  );
  return (
    <GlobalViewComponent accessibilityLabel={`ViewRow-${view.uuid}`} testID={`ViewRow-${view.uuid}`}>
      <FlatList
        contentContainerStyle={styles.strip}
        data={view.streams}
        horizontal
        keyExtractor={({ id }) => `still-strip-${id}`}
        renderItem={renderStill}
        showsHorizontalScrollIndicator={false}
        windowSize={STILL_LIST_SCREENS}
      />
      <GlobalTouchableComponent
        onPress={() => onOpenView({ viewUuid: view.uuid })}
        style={styles.caption}
        testID={`ViewRow-open-${view.uuid}`}
      >
        <GlobalViewComponent style={flexOne}>
          <GlobalTextComponent fontSize="xl" fontWeight="medium" numberOfLines={1}>
            {view.name}
          </GlobalTextComponent>
        </GlobalViewComponent>
        <GlobalViewComponent style={styles.dot} />
        <GlobalTextComponent fontColor={themedColors[theme].gray800} fontSize="small">
          {view.streams.length}
        </GlobalTextComponent>
      </GlobalTouchableComponent>
      <GlobalHorizontalDividerComponent />
    </GlobalViewComponent>
  );
}

const themedStyles = createThemedObject(({ gray200, red }) =>
  StyleSheet.create({
    strip: { gap: 6, paddingHorizontal: distances.regular, paddingTop: distances.regular },
    still: {
      backgroundColor: gray200,
      borderRadius: borderRadii.medium,
      height: STILL_HEIGHT,
      overflow: 'hidden',
      width: STILL_HEIGHT * VIDEO_ASPECT_RATIO,
    },
    caption: {
      alignItems: 'center',
      flexDirection: 'row',
      gap: 6,
      padding: distances.regular,
      paddingTop: distances.small,
    },
    dot: { backgroundColor: red, borderRadius: borderRadii.round, height: distances.xs, width: distances.xs },
  }),
);

export const WorkforceVideoViewRowComponent = makeDumbComponent<Props>({
  name: 'WorkforceVideoViewRow',
  component: withTheme(WorkforceVideoViewRow),
  mocks: { view: [mockViewWithStreams], onOpenView: [() => {}], onOpenStream: [() => {}] },
});
