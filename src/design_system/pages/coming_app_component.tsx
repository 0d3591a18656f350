import { StyleSheet, Text, View } from 'react-native';
import { bundleId, bundleIdsToAppName, isKnownApp } from '#core/app_identity.ts';
import { makeDumbComponent } from '#design_system/component_factory.tsx';
import type { ComponentWithoutProps } from '#frame/app_record_types.ts';

interface ComingAppProps {
  /** What the app's user will find here, in a few words; absent for an install that the program doesn't know. */
  readonly comingScreens?: string;
}

/** Stands in for an app whose screens are still to be built, and for one that doesn't exist. */
function ComingApp({ comingScreens }: ComingAppProps) {
  const id = bundleId();
  return (
    <View style={styles.page}>
      <Text style={styles.name}>{isKnownApp(id) ? bundleIdsToAppName[id] : id || 'No app'}</Text>
      <Text style={styles.text}>
        {comingScreens ? `Still to come: ${comingScreens}.` : 'There is no app of this name.'}
      </Text>
    </View>
  );
}

export const GlobalComingAppComponent = makeDumbComponent({
  name: 'GlobalComingApp',
  component: ComingApp,
  mocks: { comingScreens: ['hours of service, inspections and documents', undefined] },
});

export function makeComingApp(screens: string): ComponentWithoutProps {
  const ComingScreens = () => <GlobalComingAppComponent comingScreens={screens} />;
  return Object.assign(ComingScreens, { displayName: 'ComingApp' });
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', paddingHorizontal: 32, backgroundColor: '#ffffff' },
  name: { fontSize: 28, fontWeight: '600', color: '#16212b', marginBottom: 12 },
  text: { fontSize: 17, lineHeight: 24, color: '#4b5a67' },
});
