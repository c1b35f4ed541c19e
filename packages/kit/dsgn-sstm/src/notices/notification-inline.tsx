import {createStyleSheet, type TextColorToken, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {Typography} from '../text/typography';

export interface NotiticationInlineProps {
  text: string;
  type?: 'info' | 'error';
}

const iconsByType = {
  info: {name: IconNames.notificationInfo16, color: 'textSecondary'},
  error: {name: IconNames.notificationAttention16, color: 'textNegative'},
} satisfies Record<string, {name: string; color: TextColorToken}>;

/** A short message below the element that it refers to. */
export const NotiticationInline = memo<NotiticationInlineProps>(({text, type = 'info'}) => {
  const {styles, theme} = useStyles(stylesheet);
  const {name, color: token} = iconsByType[type];
  const color = theme.colors.text[token];
  return (
    <View style={styles.row}>
      <Icon name={name} size={16} color={color} />
      <Typography.BodyS style={[styles.text, {color}]}>{text}</Typography.BodyS>
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings}) => ({
  row: {...components.row, gap: paddings.x2},
  text: {flexShrink: 1},
}));
