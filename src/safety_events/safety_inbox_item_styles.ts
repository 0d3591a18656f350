import { StyleSheet } from 'react-native';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';

/** The row of an event, in the manager's inbox and in the driver's own list. */
export const safetyInboxItemStyles = createThemedObject(() =>
  StyleSheet.create({
    cellContent: { flexDirection: 'row', justifyContent: 'space-between' },
    cellLeftSide: {
      flexShrink: 1,
      justifyContent: 'space-between',
      marginBottom: distances.xxs,
      marginRight: distances.regular,
    },
    cellRightSide: { alignItems: 'flex-end' },
    driverName: { flexShrink: 1 },
    listItems: { flexShrink: 1, marginTop: distances.xxs },
  }),
);
