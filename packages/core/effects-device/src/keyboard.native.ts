import {IS_IOS} from '@lmco/core-device';
import {Keyboard} from 'react-native';
import type {KeyboardSource} from './keyboard.types';

// iOS tells before the keyboard moves, Android only after.
const SHOW = IS_IOS ? 'keyboardWillShow' : 'keyboardDidShow';
const HIDE = IS_IOS ? 'keyboardWillHide' : 'keyboardDidHide';

export const keyboard: KeyboardSource = {
  getHeight: () => Keyboard.metrics()?.height ?? 0,
  watch: onChange => {
    const shown = Keyboard.addListener(SHOW, event => onChange(event.endCoordinates.height));
    const hidden = Keyboard.addListener(HIDE, () => onChange(0));
    return () => {
      shown.remove();
      hidden.remove();
    };
  },
};
