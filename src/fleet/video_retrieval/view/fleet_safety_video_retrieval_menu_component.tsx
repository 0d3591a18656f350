/*
 * Draws the menu bar of the retrieved video page, with one item for the details and one for the
 * actions. Pressing an item calls openModal with the current route plus the modal's name, so the
 * modal becomes part of the route and the modal navigator can pick it up from there. Without a
 * route there are no items, and without a video the bar is told that it is covered.
 */
import { makeConnectedComponent } from '#design_system/component_factory.tsx';
import { selectFleetVideoRetrievalView } from '#fleet/navigation/fleet_safety_route_selectors.ts';
import { selectFleetSafetyCanDownloadVideo } from '#fleet/safety/download/download_selectors.ts';
import { VideoMenuBar, VideoMenuItem } from '#fleet/safety/review_page/video_menu_bar.tsx';
import { mockRetrievedVideoRecord } from '#fleet/video_retrieval/retrieval_mocks.ts';
import type { RetrievedVideoRecord } from '#fleet/video_retrieval/video_retrieval_types.ts';
import { selectFleetVideoRetrievalViewDeviceAndVideo } from '#fleet/video_retrieval/view/retrieved_video_selectors.ts';
import { VideoRetrievalViewModals } from '#navigation/fleet_paths_constants.ts';

export interface RetrievedVideoRoute {
  readonly deviceId: number;
  /**
   * Travels along in the route; the selectors match the video by deviceId and eventId alone.
   */
  readonly startMs: number;
  readonly eventId: number;
}

interface Props {
  readonly route: RetrievedVideoRoute | null;
  readonly video: RetrievedVideoRecord | undefined;
  readonly canDownloadVideo: boolean;
  /**
   * Handed down by the page, which binds it to the navigation action; this component maps no
   * actions itself.
   */
  readonly openModal: (route: RetrievedVideoRoute & { readonly modal: VideoRetrievalViewModals }) => void;
}

/**
 * The actions item needs the right to download as well as a route, while the details item needs a
 * route alone. Spreading the route keeps deviceId, startMs and eventId, so the page underneath
 * stays on the same video when a modal opens.
 */
function FleetSafetyVideoRetrievalMenu({ route, video, canDownloadVideo, openModal }: Props) {
  return (
    <VideoMenuBar isCovered={!video}>
      {route && (
        <VideoMenuItem
          icon="list"
          label="Details"
          onPress={() => openModal({ ...route, modal: VideoRetrievalViewModals.VideoDetails })}
          testID="fleet-video-retrieval-details-button"
        />
      )}
      {route && canDownloadVideo && (
        <VideoMenuItem
          icon="more-horiz"
          label="Actions"
          onPress={() => openModal({ ...route, modal: VideoRetrievalViewModals.ShareOptions })}
          testID="fleet-video-retrieval-actions-button"
        />
      )}
    </VideoMenuBar>
  );
}

export const FleetSafetyVideoRetrievalMenuComponent = makeConnectedComponent({
  name: 'FleetSafetyVideoRetrievalMenu',
  component: FleetSafetyVideoRetrievalMenu,
  selectors: {
    route: selectFleetVideoRetrievalView,
    video: selectFleetVideoRetrievalViewDeviceAndVideo,
    canDownloadVideo: selectFleetSafetyCanDownloadVideo,
  },
  mapDispatchToProps: {},
  mocks: {
    route: [{ deviceId: 17, startMs: 1, eventId: 1 }],
    video: [mockRetrievedVideoRecord, undefined],
    canDownloadVideo: [true, false],
    openModal: [() => {}],
  },
});
