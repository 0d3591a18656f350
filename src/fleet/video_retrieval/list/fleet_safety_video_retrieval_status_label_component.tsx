import { StyleSheet } from 'react-native';
import { ownEntry } from '#core/values/own_keys.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { GlobalTextComponent } from '#design_system/primitives/global_text_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import type { ThemedProps } from '#design_system/themes/theme_types.ts';
import { createThemedObject, themedColors } from '#design_system/themes/themed_object_constants.ts';
import { withTheme } from '#design_system/themes/with_theme.tsx';
import { distances } from '#design_system/tokens/spacing_constants.ts';
import type { HistoricalVideoRequestState } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { FleetSafetyVideoSpinnerComponent } from '#safety_events/player/fleet_safety_video_spinner_component.tsx';

interface Props {
  readonly status: string;
}

const failure = { icon: 'report', id: 'safety-videoRetrieval-errorRetrievingVideo' };

/** A spinner stands where there is no icon. */
const labels: Readonly<Record<HistoricalVideoRequestState, { readonly icon?: string; readonly id: string }>> = {
  videoRequestStatePending: { id: 'safety-videoRetrieval-waitingOnDevice' },
  videoRequestStateCompleted: { icon: 'videocam', id: 'safety-videoRetrieval-videoRetrieved' },
  videoRequestStateFailed: failure,
  videoRequestStateTimedOut: failure,
  videoRequestStateCancelled: { icon: 'clear', id: 'safety-videoRetrieval-retrievalWasCancelled' },
};

function FleetSafetyVideoRetrievalStatusLabel({ status, theme }: Props & ThemedProps) {
  const label = ownEntry(labels, status);
  if (!label) return null;
  return (
    <GlobalViewComponent style={videoRetrievalStatusLabelStyles[theme].label}>
      {label.icon ? (
        <GlobalIconComponent color={themedColors[theme].gray800} name={label.icon} set="MaterialIcon" size={15} />
      ) : (
        <FleetSafetyVideoSpinnerComponent size={distances.small} />
      )}
      <GlobalTextComponent
        fontSize="xs"
        fontWeight="bold"
        id={label.id}
        letterSpacing="xl"
        numberOfLines={1}
        uppercase
      />
    </GlobalViewComponent>
  );
}

export const videoRetrievalStatusLabelStyles = createThemedObject(() =>
  StyleSheet.create({ label: { alignItems: 'center', flexDirection: 'row', gap: distances.xxs } }),
);

export const FleetSafetyVideoRetrievalStatusLabelComponent = makeDumbComponent<Props>({
  name: 'FleetSafetyVideoRetrievalStatusLabel',
  component: withTheme(FleetSafetyVideoRetrievalStatusLabel),
  mocks: { status: Object.keys(labels) },
});
