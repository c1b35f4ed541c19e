import {type SharedValue, scheduleOnRN, useAnimatedReaction} from '@lmco/core-animation/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import {useState} from 'react';
import type {TextProps} from 'react-native';
import {PlainText} from '../text/text-by-style';

export interface AnimatedTextProps extends Omit<TextProps, 'children'> {
  value: SharedValue<string | number>;
  /** Shown until the value is read. */
  first?: string | number;
  postfix?: string;
}

/** Numbers are grouped as everywhere: "1 400". */
export const formatValue = (value: string | number) =>
  typeof value === 'number' ? NumberFormatter.format(value) : value;

/** Follows a value that changes while a finger moves; only a new text is drawn. */
export const AnimatedText = ({value, first = '', postfix = '', ...props}: AnimatedTextProps) => {
  const [text, setText] = useState(first);
  useAnimatedReaction(
    () => value.value,
    (next, previous) => {
      if (next !== previous) scheduleOnRN(setText, next);
    },
  );
  return (
    <PlainText {...props}>
      {formatValue(text)}
      {postfix}
    </PlainText>
  );
};
