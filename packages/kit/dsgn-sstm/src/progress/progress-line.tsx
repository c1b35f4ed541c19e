import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {type DimensionValue, View} from 'react-native';

export interface ProgressLineProps {
  /** The width of the part that is still missing. */
  remainingProgressWidth: DimensionValue;
}

/** Covers the part that is still missing, from the end, behind the content of a button or a card. */
export const ProgressLine = memo<ProgressLineProps>(({remainingProgressWidth}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.pill}>
      <View style={[styles.bar, {width: remainingProgressWidth}]} />
    </View>
  );
});

const stylesheet = createStyleSheet(({roundings}) => ({
  pill: {
    position: 'absolute',
    inset: 0,
    zIndex: -1,
    borderRadius: roundings.Rounded,
    overflow: 'hidden',
    alignItems: 'flex-end',
  },
  bar: {height: '100%', backgroundColor: '#C5FCCD'},
}));
