import {type Device, SCREENS, type ScreenSize} from '../device';
import type {Surface} from '../views/surface';
import {describeDimensions} from './native-modules';

/**
 * Returns a function that turns the phone. The system lays out all views at once. React Native reports the new size
 * after that, and `react-native-safe-area-context` reports the insets last.
 */
export const createTurning =
  (device: Device, {getPlaced, resize, send}: Surface) =>
  (size: ScreenSize) => {
    Object.assign(device.screen, SCREENS[size]);
    resize();
    device.emit('didUpdateDimensions', describeDimensions(device));
    const {insets, window} = device.screen;
    const frame = {x: 0, y: 0, width: window.width, height: window.height};
    for (const {node} of getPlaced().values())
      if (node.view === 'RNCSafeAreaProvider') send(node, 'topInsetsChange', {insets, frame});
  };
