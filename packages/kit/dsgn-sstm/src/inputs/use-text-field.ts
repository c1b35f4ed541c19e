import {type Ref, useImperativeHandle, useMemo, useRef, useState} from 'react';
import type {TextInputProps} from 'react-native';
import {useIsFormSaving} from '../pressing/lock-while-saving';
import {focusInput} from './focus-input';
import {useAutoGrow} from './growing';
import type {NativeField} from './masked-input.types';

/** The methods that a ref to one of the kit's inputs has. */
export interface InputHandle extends NativeField {
  /** Clears the input and calls `onChangeText`, as if the customer had deleted the text. */
  clear: () => void;
  /** Changes the text of an uncontrolled input. */
  setNativeProps: (props: {text?: string}) => void;
}

interface Options
  extends Pick<TextInputProps, 'value' | 'defaultValue' | 'onChangeText' | 'onFocus' | 'onBlur'> {
  ref?: Ref<InputHandle>;
  /** For an uncontrolled input: each new text replaces what the customer has typed. */
  forceValue?: string;
}

/** Manages the text, the focus and the ref of an input. Without `value` the input is uncontrolled. */
export const useTextField = ({
  ref,
  value,
  defaultValue,
  forceValue,
  onChangeText,
  onFocus,
  onBlur,
}: Options) => {
  const input = useRef<NativeField>(null);
  const [isFocused, setIsFocused] = useState(false);
  const [own, setTypedText] = useState(forceValue ?? defaultValue ?? '');
  const [lastForcedValue, setForced] = useState(forceValue);
  if (lastForcedValue !== forceValue) {
    setForced(forceValue);
    setTypedText(forceValue ?? '');
  }

  const isFormSaving = useIsFormSaving();
  const change = (text: string, ...rest: string[]) => {
    // The form is being saved, so the change is ignored and the input shows its previous text again.
    if (isFormSaving) return;
    setTypedText(text);
    // A masked input also passes only the typed characters.
    (onChangeText as ((...texts: string[]) => void) | undefined)?.(text, ...rest);
  };
  const latestChange = useRef(change);
  latestChange.current = change;

  const handle = useMemo(
    (): InputHandle => ({
      focus: () => focusInput(input.current),
      blur: () => input.current?.blur(),
      isFocused: () => input.current?.isFocused() ?? false,
      clear: () => latestChange.current(''),
      setNativeProps: ({text}) => {
        if (text !== undefined) setTypedText(text);
      },
    }),
    [],
  );
  useImperativeHandle(ref, () => handle, [handle]);

  useAutoGrow(input);

  return {
    /** The ref for the native input. */
    input,
    handle,
    isFocused,
    text: value ?? own,
    handlers: {
      'aria-busy': isFormSaving,
      // Otherwise iOS opens the keyboard when the customer touches the input to scroll the page.
      rejectResponderTermination: false,
      onChangeText: change,
      onFocus: (event => {
        setIsFocused(true);
        onFocus?.(event);
      }) as NonNullable<TextInputProps['onFocus']>,
      onBlur: (event => {
        setIsFocused(false);
        onBlur?.(event);
      }) as NonNullable<TextInputProps['onBlur']>,
    },
  };
};
