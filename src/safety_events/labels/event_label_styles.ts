import { StyleSheet } from 'react-native';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { borderRadii, distances } from '#design_system/tokens/spacing_constants.ts';

/** A label's `labelColor` names one of the colors here. */
export const eventLabelStyles = createThemedObject((colors) =>
  StyleSheet.create({
    eventBoxes: { flexDirection: 'row', flexShrink: 1 },
    eventType: { flexDirection: 'row', alignItems: 'center', flexShrink: 1 },
    eventLabelsBackground: {
      padding: distances.xs,
      marginRight: distances.xs,
      backgroundColor: 'rgba(200, 200, 200, 0.8)',
      borderRadius: borderRadii.small,
    },
    eventIconDefault: {
      width: distances.xs,
      height: distances.xs,
      marginRight: distances.xs,
      borderRadius: borderRadii.round,
    },
    red: { backgroundColor: colors.red },
    green: { backgroundColor: colors.green },
    yellow: { backgroundColor: colors.amber },
    blue: { backgroundColor: colors.blue },
    gray: { backgroundColor: colors.gray500 },
    black: { backgroundColor: colors.black },
    teal: { backgroundColor: colors.teal },
    purple: { backgroundColor: colors.eventPurple },
    orange: { backgroundColor: colors.orange },
    smokyBlue: { backgroundColor: colors.smokyBlue },
    danger: { backgroundColor: colors.red },
  }),
);
