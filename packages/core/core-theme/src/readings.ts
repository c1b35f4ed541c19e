import {createContext} from 'react';
import {device} from './device';
import type {DeviceReadings, Insets} from './readings.types';

let current = device.read();
let insets: Insets = current.insets;
const listeners = new Set<() => void>();

const renew = () => {
  const next = {...device.read(), insets};
  // Same numbers, same object: style sheets are resolved anew for every new one.
  if (JSON.stringify(next) === JSON.stringify(current)) return;
  current = next;
  for (const listener of listeners) listener();
};
device.watch(renew);

export const getReadings = (): DeviceReadings => current;

export const subscribeToReadings = (listener: () => void) => {
  listeners.add(listener);
  return () => {
    listeners.delete(listener);
  };
};

export const setInsets = ({top, bottom, left, right}: Insets) => {
  const next = {top, bottom, left, right};
  // Reading the device makes a browser lay out the whole page.
  if (JSON.stringify(next) === JSON.stringify(insets)) return;
  insets = next;
  renew();
};

/** Gives new readings to the views that drew with the old ones. */
export const ReadingsContext = createContext<DeviceReadings | undefined>(undefined);

/** Of the letters alone: texts needn't be drawn anew when the window changes. */
export const FontScaleContext = createContext(1);

/** The device as it is now, readable anywhere. */
export const StyleRuntime: DeviceReadings = {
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
