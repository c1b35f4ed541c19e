import {KeyboardAvoidingView, View} from 'react-native';
import type {KeyboardAvoiderProps} from './keyboard-room.types';

/** On Android, the root view of all screens already avoids the keyboard. */
export const KeyboardAvoider = (props: KeyboardAvoiderProps) =>
  process.env.EXPO_OS === 'android' ? (
    <View {...props} />
  ) : (
    <KeyboardAvoidingView {...props} behavior="padding" />
  );
