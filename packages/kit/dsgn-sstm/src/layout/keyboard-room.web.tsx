import {useKeyboardHeight} from '@lmco/effects-device/views';
import {View} from 'react-native';
import type {KeyboardAvoiderProps} from './keyboard-room.types';

export const KeyboardAvoider = ({style, ...props}: KeyboardAvoiderProps) => {
  const paddingBottom = useKeyboardHeight();
  return <View {...props} style={[style, paddingBottom > 0 && {paddingBottom}]} />;
};
