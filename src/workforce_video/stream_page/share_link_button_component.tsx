import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalIconComponent } from '#design_system/icons/global_icon_component.tsx';
import { WHITE } from '#design_system/tokens/palette_constants.ts';
import { iconSizes } from '#design_system/tokens/spacing_constants.ts';
import { centerContents } from '#design_system/tokens/style_fragments_constants.ts';
import { GlobalTouchableComponent } from '#design_system/touchable/global_touchable_component.tsx';
import { useStore } from '#frame/store_binding.tsx';
import { makeShareAlert } from '#workforce_video/deep_links/share_actions.ts';
import { copyLink } from '#workforce_video/deep_links/share_commands.ts';
import { constructShareDeepLinkUrl } from '#workforce_video/deep_links/share_urls.ts';
import { selectWorkforceVideoCurrentStreamDetails } from '#workforce_video/routes/route_selectors.ts';
import { selectWorkforceVideoPlayingTimeMs } from '#workforce_video/streams/streams_selectors.ts';
import { selectWorkforceVideoCurrentHttpsUrl } from '#workforce_video/vision_server/vision_host_selectors.ts';

/** The link leads to the picture that is shown. */
function WorkforceVideoShareLinkButton() {
  const { getState, dispatch } = useStore();

  function offerLink() {
    const state = getState();
    const seekTimeMs = Math.round(selectWorkforceVideoPlayingTimeMs(state));
    const details = selectWorkforceVideoCurrentStreamDetails(state);
    const hostUrl = selectWorkforceVideoCurrentHttpsUrl(state);
    const url =
      details && constructShareDeepLinkUrl({ hostUrl, orgId: details.orgId, streamId: details.stream.id, seekTimeMs });
    dispatch(makeShareAlert(seekTimeMs, () => url && void copyLink(url, dispatch)));
  }

  return (
    <GlobalTouchableComponent onPress={offerLink} style={centerContents} testID="stream-share">
      <GlobalIconComponent color={WHITE} name="share-apple" set="EvilIcon" size={iconSizes.xl} />
    </GlobalTouchableComponent>
  );
}

export const WorkforceVideoShareLinkButtonComponent = makeDumbComponent({
  name: 'WorkforceVideoShareLinkButton',
  component: WorkforceVideoShareLinkButton,
  mocks: {},
});
