import {useState} from 'react';
import {Gesture, GestureDetector} from 'react-native-gesture-handler';
import type {DragGuardProps} from './drag-guard.types';

/** Takes the drags on its content, so that they don't move the sheet behind it. Whether it does is settled at first. */
export const DragGuard = ({isEnabled = true, children}: DragGuardProps) => {
  const [pan] = useState(() => Gesture.Pan().enabled(isEnabled));
  return <GestureDetector gesture={pan}>{children}</GestureDetector>;
};
