import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Typography} from '../text/typography';

export interface SectionContainerProps {
  title?: string;
  text?: string;
  hasMarginTop?: boolean;
  hasMarginBottom?: boolean;
  useHorizontalPadding?: boolean;
}

/** A text below a small title. */
export const SectionContainer = memo<SectionContainerProps>(({title, text, ...places}) => {
  const {styles} = useStyles(stylesheet, places);
  return (
    <View style={styles.section}>
      {title ? <Typography.BodyS style={styles.title}>{title}</Typography.BodyS> : null}
      <Typography.BodyM>{text}</Typography.BodyM>
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  section: {
    variants: {
      hasMarginTop: {true: {marginTop: paddings.x6}},
      hasMarginBottom: {true: {marginBottom: paddings.x4}},
      useHorizontalPadding: {true: {paddingHorizontal: paddings.x8}},
    },
  },
  title: {color: colors.text.textSecondary, marginBottom: paddings.x2},
}));
