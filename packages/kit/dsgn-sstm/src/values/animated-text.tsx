import {type SharedValue, scheduleOnRN, useAnimatedReaction} from '@lmco/core-animation/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import {useState} from 'react';
import type {TextProps} from 'react-native';
import {PlainText} from '../text/text-by-style';

export interface AnimatedTextProps extends Omit<TextProps, 'children'> {
  value: SharedValue<string | number>;
  /** Shown until the shared value has been read. */
  first?: string | number;
  postfix?: string;
}

/** Formats numbers with thousands separators: "1 400". */
export const formatValue = (value: string | number) =>
  typeof value === 'number' ? NumberFormatter.format(value) : value;

/** Shows a shared value that changes during a gesture. Renders only when the text changes. */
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
