import type { TextStyle } from 'react-native';

const browserStyle: object = { textOverflow: 'clip' };

/** Cuts a line off at its end; in a browser the toolkit ends every cut line with an ellipsis. */
export const clippedTextStyle: TextStyle = browserStyle;
