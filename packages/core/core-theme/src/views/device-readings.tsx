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

/** A browser tells its insets only after the first frame, and nothing is drawn without any. */
const firstMetrics = initialWindowMetrics ?? {
  frame: {x: 0, y: 0, ...getReadings().screen},
  insets: getReadings().insets,
};

/** Stands around all views of the app: they are drawn anew when the device's readings change. */
export const DeviceReadingsProvider = ({children}: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={firstMetrics}>
    <Readings>{children}</Readings>
  </SafeAreaProvider>
);
