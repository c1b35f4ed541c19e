import {type PropsWithChildren, useLayoutEffect, useSyncExternalStore} from 'react';
import {initialWindowMetrics, SafeAreaProvider, useSafeAreaInsets} from 'react-native-safe-area-context';
import {
  DeviceMetricsContext,
  FontScaleContext,
  getDeviceMetrics,
  setInsets,
  subscribeToDeviceMetrics,
} from '../readings';

const Readings = ({children}: PropsWithChildren) => {
  const insets = useSafeAreaInsets();
  useLayoutEffect(() => setInsets(insets), [insets]);
  const readings = useSyncExternalStore(subscribeToDeviceMetrics, getDeviceMetrics);
  return (
    <DeviceMetricsContext value={readings}>
      <FontScaleContext value={`${readings.fontScale}/${readings.pixelRatio}`}>{children}</FontScaleContext>
    </DeviceMetricsContext>
  );
};

/**
 * A browser reports its insets only after the first frame, and `SafeAreaProvider` renders nothing without
 * them.
 */
const firstMetrics = initialWindowMetrics ?? {
  frame: {x: 0, y: 0, ...getDeviceMetrics().screen},
  insets: getDeviceMetrics().insets,
};

/** Wraps the whole app, so that components re-render when the device readings change. */
export const DeviceMetricsProvider = ({children}: PropsWithChildren) => (
  <SafeAreaProvider initialMetrics={firstMetrics}>
    <Readings>{children}</Readings>
  </SafeAreaProvider>
);
