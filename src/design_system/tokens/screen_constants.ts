import { Dimensions } from 'react-native';

const { width, height } = Dimensions.get('window');

/** The window as it was when the app started: it follows neither rotation nor resizing. */
export const Screen = { width, height, aspectRatio: width / height } as const;

export const isTabletSize = Math.min(width, height) > 450;
