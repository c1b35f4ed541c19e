import {duringDrawing, useSignal} from '@lmco/core-runtime/views';
import {useMemo} from 'react';
import {KeyboardModule} from '../keyboard-module';

/** The height of the on-screen keyboard in points, 0 without one. */
export const useKeyboardHeight = (): number => {
  const height = useMemo(() => duringDrawing(() => KeyboardModule.shared.height), []);
  return useSignal(height).state;
};
