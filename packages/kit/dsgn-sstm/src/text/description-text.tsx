import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {PlainText} from './text-by-style';

export interface DescriptionTextProps {
  title: string;
  text: string;
  testID?: string;
}

/** A text with a title above it. */
export const DescriptionText = memo<DescriptionTextProps>(({title, text, testID}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View testID={testID}>
      <View collapsable={false} accessible accessibilityRole="header" aria-level={3}>
        <PlainText style={styles.title}>{title}</PlainText>
      </View>
      <View collapsable={false} accessible accessibilityRole="text">
        <PlainText style={styles.text}>{text}</PlainText>
      </View>
    </View>
  );
});

const stylesheet = createStyleSheet(({deprecatedTypography, colors, paddings}) => ({
  title: {
    ...deprecatedTypography.BodyMBold,
    color: colors.text.textSecondary,
    marginBottom: paddings.x2,
  },
  text: {...deprecatedTypography.BodyM, color: colors.text.textPrimary},
}));
