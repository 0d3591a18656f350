import type { ReactNode } from 'react';
import { useEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { GlobalPageComponent } from '#design_system/pages/global_page_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { colors } from '#design_system/themes/colors_constants.ts';
import { GlobalHiddenStatusBarComponent } from '#design_system/themes/global_hidden_status_bar_component.tsx';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { FleetSafetyVideoHeaderComponent } from '#fleet/safety/review_page/fleet_safety_video_header_component.tsx';
import { FleetSafetyVideoSpinnerComponent } from '#safety_events/player/fleet_safety_video_spinner_component.tsx';
import type { VideoLayoutType } from '#safety_events/video/review_video_types.ts';

interface Props {
  readonly testID: string;
  readonly showLayoutToggle: boolean;
  readonly menu: ReactNode;
  /** In the header, whatever the videos' layout. */
  readonly headerControl?: ReactNode;
  /** The videos; a spinner stands there without them. */
  readonly children?: ReactNode;
}

/** What an event's page and a retrieved video's page share. It is dark by day and by night. */
export function VideoPageFrame({ testID, showLayoutToggle, menu, headerControl, children }: Props) {
  return (
    <GlobalPageComponent backgroundColor={colors.neutral900} orientationLock="portrait" testID={testID}>
      <GlobalHiddenStatusBarComponent />
      <FleetSafetyVideoHeaderComponent showLayoutToggle={showLayoutToggle}>
        {headerControl}
      </FleetSafetyVideoHeaderComponent>
      <GlobalViewComponent style={styles.videos}>
        {children ?? (
          <GlobalViewComponent style={centerContents}>
            <FleetSafetyVideoSpinnerComponent />
          </GlobalViewComponent>
        )}
      </GlobalViewComponent>
      {menu}
    </GlobalPageComponent>
  );
}

export interface ViewedProps {
  readonly videoLayoutType: VideoLayoutType;
  readonly onViewed: (viewed: { readonly videoLayoutType: VideoLayoutType }) => void;
}

/** Tells analytics, as a page first shows, in which layout; but only where there is a choice of layouts. */
export function useViewedStatistic(showLayoutToggle: boolean, { videoLayoutType, onViewed }: ViewedProps): void {
  const hasShown = useRef(false);
  useEffect(() => {
    if (!hasShown.current && showLayoutToggle) onViewed({ videoLayoutType });
    hasShown.current = true;
  });
}

const styles = StyleSheet.create({ videos: { flex: 1, justifyContent: 'space-evenly' } });
