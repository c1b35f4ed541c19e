import type {ComponentType, Ref} from 'react';
import type {TextInputProps} from 'react-native';
import type {Notation} from './mask';

/** What the views around a platform's text field need of it. */
export interface NativeField {
  focus: () => void;
  blur: () => void;
  isFocused: () => boolean;
}

export interface MaskedInputProps extends Omit<TextInputProps, 'onChangeText'> {
  ref?: Ref<NativeField>;
  /** "+7 [900] [000]-[00]-[00]": 0 takes a digit, 9 a digit or nothing, and what isn't in brackets is printed. */
  mask: string;
  /** Further placeholder characters of the mask. Keep the list the same between draws. */
  customNotations?: Notation[];
  /** Prints a point or a dash as soon as it is its turn. */
  isTailPrinted?: boolean;
  /** Any other text is refused as a whole, and the field stays as it was. */
  accepted?: RegExp;
  /** Called where the platform tells of it: in browsers. */
  onRefuse?: () => void;
  /** Gets the text as it stands in the field, and only the typed characters. */
  onChangeText?: (text: string, extracted: string) => void;
}

export type MaskedInputView = ComponentType<MaskedInputProps>;
