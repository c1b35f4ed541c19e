import {IS_IOS} from '@lmco/core-device';
import {Dimensions, Keyboard, type KeyboardMetrics} from 'react-native';
import type {KeyboardSource} from './keyboard.types';

// iOS tells before the keyboard moves, Android only after.
const SHOW = IS_IOS ? 'keyboardWillShow' : 'keyboardDidShow';
const HIDE = IS_IOS ? 'keyboardWillHide' : 'keyboardDidHide';

/** Android leaves the system's bar out of the height, and the keyboard covers that too. */
const heightOf = ({height, screenY}: KeyboardMetrics): number =>
  IS_IOS ? height : Dimensions.get('screen').height - screenY;

export const keyboard: KeyboardSource = {
  getHeight: () => {
    const metrics = Keyboard.metrics();
    return metrics ? heightOf(metrics) : 0;
  },
  watch: onChange => {
    const shown = Keyboard.addListener(SHOW, event => onChange(heightOf(event.endCoordinates)));
    const hidden = Keyboard.addListener(HIDE, () => onChange(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
};
