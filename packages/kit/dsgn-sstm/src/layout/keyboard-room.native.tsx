import {KeyboardAvoidingView, View} from 'react-native';
import type {KeyboardRoomProps} from './keyboard-room.types';

/** On Android the root of all screens makes room already. */
export const KeyboardRoom = (props: KeyboardRoomProps) =>
  process.env.EXPO_OS === 'android' ? (
    <View {...props} />
  ) : (
    <KeyboardAvoidingView {...props} behavior="padding" />
  );
