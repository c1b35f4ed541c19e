import {createContext} from 'react';
import {device} from './device';
import type {DeviceMetrics, Insets} from './readings.types';

let current = device.read();
let insets: Insets = current.insets;
const listeners = new Set<() => void>();

const updateMetrics = () => {
  const next = {...device.read(), insets};
  // Keep the same object if nothing has changed, because every new one makes all style sheets compute again.
  if (JSON.stringify(next) === JSON.stringify(current)) return;
  current = next;
  for (const listener of listeners) listener();
};
device.watch(updateMetrics);

export const getDeviceMetrics = (): DeviceMetrics => current;

export const subscribeToDeviceMetrics = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

export const setInsets = ({top, bottom, left, right}: Insets) => {
  const next = {top, bottom, left, right};
  // Skip this if nothing has changed, because reading the device forces the browser to lay out the whole
  // page.
  if (JSON.stringify(next) === JSON.stringify(insets)) return;
  insets = next;
  device.leaveOutSides?.(insets);
  updateMetrics();
};

/** Provides the device readings, so that components re-render when they change. */
export const DeviceMetricsContext = createContext<DeviceMetrics | undefined>(undefined);

/**
 * Changes with the system's font size and display size. Texts use it as their key, because React Native doesn't adapt
 * visible letters to another display size on Android.
 */
export const FontScaleContext = createContext('');

/** The current device readings, for code outside of components. */
export const StyleRuntime: DeviceMetrics = {
  get screen() {
    return current.screen;
  },
  get insets() {
    return current.insets;
  },
  get statusBar() {
    return current.statusBar;
  },
  get pixelRatio() {
    return current.pixelRatio;
  },
  get fontScale() {
    return current.fontScale;
  },
};
