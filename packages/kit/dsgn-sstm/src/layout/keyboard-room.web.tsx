import {useKeyboardHeight} from '@lmco/effects-device/views';
import {View} from 'react-native';
import type {KeyboardRoomProps} from './keyboard-room.types';

export const KeyboardRoom = ({style, ...props}: KeyboardRoomProps) => {
  const paddingBottom = useKeyboardHeight();
  return <View {...props} style={[style, paddingBottom > 0 && {paddingBottom}]} />;
};
