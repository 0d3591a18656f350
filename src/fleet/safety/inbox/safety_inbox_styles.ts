import { StyleSheet } from 'react-native';
import { createThemedObject } from '#design_system/themes/themed_object_constants.ts';
import { distances } from '#design_system/tokens/spacing_constants.ts';

export const safetyInboxStyles = createThemedObject(() =>
  StyleSheet.create({
    pageContainer: { flex: 1 },
    itemHeader: { alignItems: 'center', paddingHorizontal: distances.xl, paddingTop: distances.small },
  }),
);

export const videoRetrievalStyles = createThemedObject(() =>
  StyleSheet.create({
    addIcon: { position: 'absolute', right: distances.regular, bottom: distances.regular, zIndex: 1 },
  }),
);
