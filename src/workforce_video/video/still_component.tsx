import type { ReactNode } from 'react';
import { memo, useCallback, useState } from 'react';
import type { DimensionValue } from 'react-native';
import { StyleSheet } from 'react-native';
import { selectGlobalIsOffline } from '#connection/network_state/global_net_info_selectors.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import { GlobalImageComponent } from '#design_system/images/global_image_component.tsx';
import { GlobalImageWithFallbackComponent } from '#design_system/images/global_image_with_fallback_component.tsx';
import { GlobalViewComponent } from '#design_system/primitives/global_view_component.tsx';
import { useStoreChanges } from '#frame/store_binding.tsx';
import { mockSiteStillUrl } from '#mocks/sites/site_samples_constants.ts';
import type { WorkforceVideoStillUrl } from '#workforce_video/streams/streams_types.ts';

interface Props {
  readonly stillUrl: WorkforceVideoStillUrl;
  readonly width: DimensionValue;
  readonly height: DimensionValue;
  /** "cover" fills a tile. "contain" shows the whole picture in a player. */
  readonly resizeMode?: 'cover' | 'contain';
  /** Stands in the still's place until a picture has loaded. */
  readonly fallback?: ReactNode;
}

interface Pictures {
  /** The addresses that were asked for, from which the other fields follow. */
  readonly asked: WorkforceVideoStillUrl;
  readonly shownUrl?: string | undefined;
  readonly loadingUrl: string | undefined;
  readonly nextUrl: string | undefined;
  /** Tells a picture that is tried again from its failed try. */
  readonly attempt: number;
}

/**
 * A still stays until the next one has loaded unseen, so nothing flickers. One that fails to load replaces no good one.
 */
function WorkforceVideoStill({ stillUrl, width, height, resizeMode = 'cover', fallback }: Props) {
  const [pictures, setPictures] = useState(() => startLoading(stillUrl));
  const { asked, shownUrl, loadingUrl, attempt } = pictures;
  if (asked.url !== stillUrl.url || asked.fallbackUrl !== stillUrl.fallbackUrl)
    setPictures(withAsked(pictures, stillUrl));

  // An image whose handlers change loads anew.
  const onLoad = useCallback(
    () => setPictures((held) => ({ ...held, shownUrl: loadingUrl, loadingUrl: undefined })),
    [loadingUrl],
  );
  const onError = useCallback(() => setPictures(withNextTried), []);
  // What failed without a network may be had once there is one.
  useStoreChanges(selectGlobalIsOffline, (isOffline) => {
    if (!isOffline) setPictures(withTriedAgain);
  });

  return (
    <>
      <GlobalImageWithFallbackComponent
        fallback={fallback}
        height={height}
        resizeMode={resizeMode}
        testID="still"
        uri={shownUrl}
        width={width}
      />
      {loadingUrl ? (
        <GlobalViewComponent style={styles.unseen}>
          <GlobalImageComponent
            key={`${attempt} ${loadingUrl}`}
            height={1}
            onError={onError}
            onLoad={onLoad}
            uri={loadingUrl}
            width={1}
          />
        </GlobalViewComponent>
      ) : null}
    </>
  );
}

function startLoading(asked: WorkforceVideoStillUrl): Pictures {
  return { asked, loadingUrl: asked.url, nextUrl: asked.fallbackUrl, attempt: 0 };
}

function withAsked(pictures: Pictures, asked: WorkforceVideoStillUrl): Pictures {
  const { shownUrl, loadingUrl } = pictures;
  const isAtHand = [asked.url, asked.fallbackUrl].some((url) => url && (url === shownUrl || url === loadingUrl));
  return isAtHand ? { ...pictures, asked } : { ...startLoading(asked), shownUrl };
}

function withNextTried(pictures: Pictures): Pictures {
  return pictures.nextUrl ? { ...pictures, loadingUrl: pictures.nextUrl, nextUrl: undefined } : pictures;
}

function withTriedAgain(pictures: Pictures): Pictures {
  const { asked, shownUrl, loadingUrl, attempt } = pictures;
  return loadingUrl ? { ...startLoading(asked), shownUrl, attempt: attempt + 1 } : pictures;
}

const styles = StyleSheet.create({ unseen: { opacity: 0, position: 'absolute' } });

export const WorkforceVideoStillComponent = makeDumbComponent<Props>({
  name: 'WorkforceVideoStill',
  component: memo(WorkforceVideoStill),
  mocks: {
    stillUrl: [{ url: mockSiteStillUrl }, { url: 'gone.jpg', fallbackUrl: mockSiteStillUrl }],
    width: [320],
    height: [180],
  },
});
