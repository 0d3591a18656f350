import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { deviceClock } from '#device/time/clock.ts';

/**
 * Lies over what is on its way out, or has only just come, and takes the touches that were meant for what stood there.
 * It doesn't let them through: beneath it may lie a control at the very same place.
 */
export function TouchShield() {
  return <View style={styles.shield} testID="touch-shield" />;
}

/** How long a finger may take that is on its way already, the second press of a double tap included. */
const ARRIVAL_MS = 300;

/**
 * Lies over what comes up under a finger that was meant for what stood there before: such a press must not answer, or
 * send, what nobody has read.
 */
export function ArrivalShield() {
  const [isArriving, setIsArriving] = useState(true);
  useEffect(() => {
    const timer = deviceClock.current.setTimeout(() => setIsArriving(false), ARRIVAL_MS);
    return () => deviceClock.current.clearTimeout(timer);
  }, []);
  return isArriving && <TouchShield />;
}

const styles = StyleSheet.create({ shield: { ...StyleSheet.absoluteFill, zIndex: 1000 } });
