import {Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {StyleProp, TextStyle} from 'react-native';

type Props = {
  readonly text: string;
  readonly style?: StyleProp<TextStyle>;
  readonly numberOfLines?: number;
};

/** Renders a text of the server, in which `**` encloses bold words. */
export const Markdown = memo(({text, ...props}: Props) => (
  <Typography.BodyS {...props}>
    {text
      .split('**')
      .map((part, index) =>
        index % 2 === 1 ? <Typography.BodySBold key={index}>{part}</Typography.BodySBold> : part,
      )}
  </Typography.BodyS>
));
