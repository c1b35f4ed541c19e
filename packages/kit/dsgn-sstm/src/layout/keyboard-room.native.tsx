import {KeyboardAvoidingView} from 'react-native';
import type {KeyboardRoomProps} from './keyboard-room.types';

/** Where the system makes the window lower by itself, nothing is left to add. */
export const KeyboardRoom = (props: KeyboardRoomProps) => (
  <KeyboardAvoidingView {...props} behavior="padding" />
);
