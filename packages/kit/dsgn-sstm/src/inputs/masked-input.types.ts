import type {ComponentType, Ref} from 'react';
import type {TextInputProps} from 'react-native';
import type {Notation} from './mask';

/** The methods of a native text input that the kit's components use. */
export interface NativeField {
  focus: () => void;
  blur: () => void;
  isFocused: () => boolean;
}

export interface MaskedInputProps extends Omit<TextInputProps, 'onChangeText'> {
  ref?: Ref<NativeField>;
  /**
   * "+7 [900] [000]-[00]-[00]": 0 stands for a digit, 9 for an optional digit. Text outside the brackets is
   * inserted automatically.
   */
  mask: string;
  /** Additional placeholder characters for the mask. Pass the same array on each render. */
  customNotations?: Notation[];
  /** Inserts a dot or a dash as soon as the mask reaches it. */
  hasAutoSeparators?: boolean;
  /** If the text doesn't match this, the whole change is refused and the input keeps its text. */
  accepted?: RegExp;
  /** Called when a change is refused. Works only in browsers. */
  onChangeRejected?: () => void;
  /** Called with the text as shown in the input, and with only the typed characters. */
  onChangeText?: (text: string, extracted: string) => void;
}

export type MaskedInputView = ComponentType<MaskedInputProps>;
