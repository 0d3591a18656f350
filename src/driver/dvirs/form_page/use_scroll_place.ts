import type { RefObject } from 'react';
import { useLayoutEffect } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';

/** The place in the form that was shown last. The form's page is taken down while a checklist is open. */
let place = { startFormTime: 0, y: 0 };

/** A driver who comes back from a checklist goes on where he has opened it. Another form begins at its top. */
export function useScrollPlace(scrollViewRef: RefObject<ScrollView | null>, startFormTime: number) {
  useLayoutEffect(() => {
    if (place.startFormTime === startFormTime) scrollViewRef.current?.scrollTo({ y: place.y, animated: false });
  }, [scrollViewRef, startFormTime]);
  return ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    place = { startFormTime, y: nativeEvent.contentOffset.y };
  };
}
