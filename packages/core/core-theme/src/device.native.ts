import {DeviceEventEmitter, Dimensions, PixelRatio, StatusBar} from 'react-native';
import {initialWindowMetrics} from 'react-native-safe-area-context';
import type {Device, Insets} from './readings.types';

const insets = initialWindowMetrics?.insets ?? {top: 0, bottom: 0, left: 0, right: 0};

let fullWindow = Dimensions.get('window');
let sidesWidth = 0;

/** Makes `Dimensions` and `useWindowDimensions` return the size of the app's frame, as in browsers. */
const frameWindow = () => {
  const width = fullWindow.width - sidesWidth;
  if (width === Dimensions.get('window').width) return;
  Dimensions.set({window: {...fullWindow, width}, screen: Dimensions.get('screen')});
};

const leaveOutSides = ({left, right}: Insets) => {
  sidesWidth = left + right;
  frameWindow();
};

leaveOutSides(insets);
// React Native's own listener comes first, and has set the size of the full window.
DeviceEventEmitter.addListener('didUpdateDimensions', () => {
  fullWindow = Dimensions.get('window');
  frameWindow();
});

export const device: Device = {
  read: () => {
    const {width, height} = Dimensions.get('window');
    return {
      screen: {width, height},
      insets,
      statusBar: {height: StatusBar.currentHeight ?? insets.top},
      pixelRatio: PixelRatio.get(),
      fontScale: PixelRatio.getFontScale(),
    };
  },
  watch: onChange => {
    Dimensions.addEventListener('change', onChange);
  },
  leaveOutSides,
};
