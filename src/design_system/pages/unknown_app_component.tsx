/*
 * Shows the bundle id that was found and a sentence saying that no such app exists. It draws with
 * bare React Native views, fixed colors and literal texts, so it asks for neither a theme nor a
 * translation.
 */
import { StyleSheet, Text, View } from 'react-native';
import { bundleId } from '#core/build/app_identity.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';

/** For an install whose bundle id the program doesn't know. */
function UnknownApp() {
  // `||` and not `??`, so that an empty bundle id also reads 'No app'.
  return (
    <View style={styles.page}>
      <Text style={styles.name}>{bundleId() || 'No app'}</Text>
      <Text style={styles.text}>There is no app of this name.</Text>
    </View>
  );
}

export const GlobalUnknownAppComponent = makeDumbComponent({
  name: 'GlobalUnknownApp',
  component: UnknownApp,
  mocks: {},
});

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', paddingHorizontal: 32, backgroundColor: '#ffffff' },
  name: { fontSize: 28, fontWeight: '600', color: '#16212b', marginBottom: 12 },
  text: { fontSize: 17, lineHeight: 24, color: '#4b5a67' },
});
