import type { ViewStyle } from 'react-native';

const browserStyle: object = { cursor: 'grab', touchAction: 'pan-y' };

/** For what a finger drags sideways: the browser would take the touch for a scroll and end the drag. */
export const draggableStyle: ViewStyle = browserStyle;

const grabbable: object = { cursor: 'grab', userSelect: 'none' };

/** For what follows the pointers itself: a mouse would select its texts instead. */
export const grabbableStyle: ViewStyle = grabbable;
