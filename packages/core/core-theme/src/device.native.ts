import {Dimensions, PixelRatio, StatusBar} from 'react-native';
import {initialWindowMetrics} from 'react-native-safe-area-context';
import type {Device} from './readings.types';

const insets = initialWindowMetrics?.insets ?? {top: 0, bottom: 0, left: 0, right: 0};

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
};
