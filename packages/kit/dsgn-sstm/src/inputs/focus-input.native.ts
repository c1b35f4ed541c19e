import {codegenNativeCommands, type HostInstance, Keyboard, TextInput} from 'react-native';
import type {FocusInput} from './focus-input.types';

const commands = codegenNativeCommands<{focus: (input: HostInstance) => void}>({
  supportedCommands: ['focus'],
});

/**
 * Android's back button closes the keyboard, but the input keeps the focus. React Native's own `focus()` doesn't open the
 * keyboard again then.
 */
export const focusInput: FocusInput = input => {
  const focused = input?.isFocused() && !Keyboard.isVisible() && TextInput.State.currentlyFocusedInput();
  if (focused) commands.focus(focused);
  else input?.focus();
};
