import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {PlainText} from '../text/text-by-style';

export interface InfoLineProps {
  icon: IconName;
  text: string;
  isBold?: boolean;
  isLast?: boolean;
}

/** One line of a list with icons in a column. */
export const InfoLine = ({icon, text, isBold = false, isLast = false}: InfoLineProps) => {
  const {styles, theme} = useStyles(stylesheet, {isBold, isLast});
  return (
    <View style={styles.line}>
      <Icon name={icon} color={theme.colors.text.textTertiary} />
      <View style={styles.box}>
        <PlainText style={styles.text}>{text}</PlainText>
      </View>
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, typography}) => ({
  line: {
    ...components.row,
    alignItems: 'flex-start',
    flex: 1,
    marginTop: paddings.x5,
    variants: {isLast: {true: {marginBottom: paddings.x8}}},
  },
  box: {flexShrink: 1, marginTop: paddings.x1, variants: {isLast: {false: {minHeight: 40}}}},
  text: {
    marginLeft: paddings.x4,
    variants: {isBold: {true: typography.BodyMBold, false: typography.BodyM}},
  },
}));
