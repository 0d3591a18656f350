import type { ReactNode } from 'react';
import type { DimensionValue, ImageProps, ImageResizeMode, ImageSourcePropType } from 'react-native';

export interface GlobalImageProps {
  readonly uri?: string | undefined;
  /** Wins over `uri`. */
  readonly source?: ImageSourcePropType | undefined;
  readonly width?: DimensionValue | undefined;
  readonly height?: DimensionValue | undefined;
  readonly resizeMode?: ImageResizeMode | undefined;
  readonly borderRadius?: number | undefined;
  readonly onLoad?: ImageProps['onLoad'];
  readonly onError?: ImageProps['onError'];
  readonly testID?: string | undefined;
}

export interface GlobalImageWithFallbackProps extends GlobalImageProps {
  /** Shown when there is nothing to load, and for good once a load has failed. */
  readonly fallback?: ReactNode;
}
