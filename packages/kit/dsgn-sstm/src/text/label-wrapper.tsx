import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import type {LabelSize} from './lookups';
import {Typography} from './typography';

export interface LabelWrapperProps {
  /** The size of the label that contains the counter. */
  size?: LabelSize;
  color?: string;
  counter: string | number;
}

/** A counter inside a label. */
export const LabelWrapper = memo<LabelWrapperProps>(({size, color, counter}) => {
  const {styles} = useStyles(stylesheet, {size});
  return (
    <View style={styles.box}>
      <Typography.BodySBold style={[styles.text, color ? {color} : undefined]} numberOfLines={1}>
        {counter}
      </Typography.BodySBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  box: {
    ...components.aic,
    justifyContent: 'center',
    // Digits have no descenders, so they must be moved up slightly to look centred.
    variants: {size: {xxs: {}, xs: {}, s: {top: -1}, m: {top: -1}, l: {top: -1.5}}},
  },
  text: {fontVariant: ['tabular-nums']},
}));
