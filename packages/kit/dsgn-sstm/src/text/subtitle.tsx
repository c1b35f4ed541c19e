import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {Typography} from './typography';

export interface SubtitleProps {
  subtitle: string;
  subtitleLeftIcon?: IconName;
  subtitleRightIcon?: IconName;
}

export const Subtitle = ({subtitle, subtitleLeftIcon, subtitleRightIcon}: SubtitleProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const color = theme.colors.text.textSecondary;
  return (
    <View style={styles.row}>
      {subtitleLeftIcon && <Icon name={subtitleLeftIcon} color={color} />}
      <Typography.BodyMBold style={styles.text} numberOfLines={1}>
        {subtitle}
      </Typography.BodyMBold>
      {subtitleRightIcon && <Icon name={subtitleRightIcon} color={color} />}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, paddings, colors}) => ({
  row: {...components.rowAI, gap: paddings.x2},
  text: {flexShrink: 1, color: colors.text.textSecondary},
}));
