import {KeyboardAvoidingView, View} from 'react-native';
import type {KeyboardRoomProps} from './keyboard-room.types';

/** On Android, the root view of all screens already avoids the keyboard. */
export const KeyboardRoom = (props: KeyboardRoomProps) =>
  process.env.EXPO_OS === 'android' ? (
    <View {...props} />
  ) : (
    <KeyboardAvoidingView {...props} behavior="padding" />
  );
