import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { makeLazyPage } from '#design_system/navigators/lazy_page.tsx';

const LazyLivestream = makeLazyPage(
  'InternalDevtoolsLivestream',
  async () =>
    (await import('#fleet/livestream/internal_devtools_livestream_component.tsx')).InternalDevtoolsLivestreamComponent,
);

/** A closed accordion only hides what it holds. Hidden, this has no width: it then loads no code, and lets no camera send. */
export function LivestreamSection() {
  const [isShown, setIsShown] = useState(false);
  return (
    <View onLayout={({ nativeEvent }) => setIsShown(nativeEvent.layout.width > 0)} style={styles.section}>
      {isShown && <LazyLivestream />}
    </View>
  );
}

const styles = StyleSheet.create({ section: { minHeight: 1 } });
