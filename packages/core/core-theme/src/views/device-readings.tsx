import {type PropsWithChildren, useLayoutEffect, useSyncExternalStore} from 'react';
import {initialWindowMetrics, SafeAreaProvider, useSafeAreaInsets} from 'react-native-safe-area-context';
import {FontScaleContext, getReadings, ReadingsContext, setInsets, subscribeToReadings} from '../readings';

const Readings = ({children}: PropsWithChildren) => {
  const insets = useSafeAreaInsets();
  useLayoutEffect(() => setInsets(insets), [insets]);
  const readings = useSyncExternalStore(subscribeToReadings, getReadings);
  return (
    <ReadingsContext value={readings}>
      <FontScaleContext value={readings.fontScale}>{children}</FontScaleContext>
    </ReadingsContext>
  );
};

/**
 * A browser reports its insets only after the first frame, and `SafeAreaProvider` renders nothing without
 * them.
 */
const firstMetrics = initialWindowMetrics ?? {
  frame: {x: 0, y: 0, ...getReadings().screen},
  insets: getReadings().insets,
};

/** Wraps the whole app, so that components re-render when the device readings change. */
export const DeviceReadingsProvider = ({children}: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={firstMetrics}>
    <Readings>{children}</Readings>
  </SafeAreaProvider>
);
