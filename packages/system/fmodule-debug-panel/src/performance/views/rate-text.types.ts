import type {SharedValue} from '@lmco/core-animation/views';
import type {ComponentType} from 'react';
import type {StyleProp, TextStyle} from 'react-native';

export type RateTextProps = {
  readonly rate: SharedValue<number | null>;
  readonly style: StyleProp<TextStyle>;
};

/** A read-only input, because its text can change without a re-render. */
export type RateTextView = ComponentType<RateTextProps>;
