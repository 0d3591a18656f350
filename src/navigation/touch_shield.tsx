import { StyleSheet, View } from 'react-native';

/**
 * Lies over what is on its way out, or has only just come, and takes the touches that were meant for what stood there.
 * It doesn't let them through: beneath it may lie a control at the very same place.
 */
export function TouchShield() {
  return <View style={styles.shield} />;
}

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, zIndex: 1000 } });
