import {type Ref, useImperativeHandle, useMemo, useRef, useState} from 'react';
import type {TextInputProps} from 'react-native';
import {useIsStill} from '../pressing/hold-still';
import type {NativeField} from './masked-input.types';

/** What a reference to a field of the kit offers. */
export interface InputHandle extends NativeField {
  /** Empties the field and tells its owner, as if everything had been deleted. */
  clear: () => void;
  /** Puts another text into a field that keeps its own. */
  setNativeProps: (props: {text?: string}) => void;
}

interface Options
  extends Pick<TextInputProps, 'value' | 'defaultValue' | 'onChangeText' | 'onFocus' | 'onBlur'> {
  ref?: Ref<InputHandle>;
  /** A text from outside for a field that keeps its own: each new one replaces what was typed. */
  forceValue?: string;
}

/** The text, the focus and the reference of a field. Without `value` the field keeps its text itself. */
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
  const [own, setOwn] = useState(forceValue ?? defaultValue ?? '');
  const [forced, setForced] = useState(forceValue);
  if (forced !== forceValue) {
    setForced(forceValue);
    setOwn(forceValue ?? '');
  }

  const isStill = useIsStill();
  const change = (text: string, ...rest: string[]) => {
    // The field shows its own text again.
    if (isStill) return;
    setOwn(text);
    // A masked field also tells what was typed.
    (onChangeText as ((...texts: string[]) => void) | undefined)?.(text, ...rest);
  };
  const latestChange = useRef(change);
  latestChange.current = change;

  const handle = useMemo(
    (): InputHandle => ({
      focus: () => input.current?.focus(),
      blur: () => input.current?.blur(),
      isFocused: () => input.current?.isFocused() ?? false,
      clear: () => latestChange.current(''),
      setNativeProps: ({text}) => {
        if (text !== undefined) setOwn(text);
      },
    }),
    [],
  );
  useImperativeHandle(ref, () => handle, [handle]);

  return {
    /** For the platform's field. */
    input,
    handle,
    isFocused,
    text: value ?? own,
    handlers: {
      'aria-busy': isStill,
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
