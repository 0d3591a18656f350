import type { ImageSourcePropType } from 'react-native';

export interface MapOption {
  readonly key: string;
  readonly label: string;
  readonly selected: boolean;
  readonly onPress: () => void;
}

/** An option that is shown as a picture. */
export interface MapOptionTile extends MapOption {
  readonly icon: ImageSourcePropType;
  readonly width: number;
  readonly height: number;
}
