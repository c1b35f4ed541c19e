import {runDuringRender, useSignal} from '@lmco/core-runtime/views';
import {useMemo} from 'react';
import {KeyboardModule} from '../keyboard-module';

/** Returns the height of the on-screen keyboard in points, or 0 if it is hidden. */
export const useKeyboardHeight = (): number => {
  const height = useMemo(() => runDuringRender(() => KeyboardModule.shared.height), []);
  return useSignal(height).state;
};
