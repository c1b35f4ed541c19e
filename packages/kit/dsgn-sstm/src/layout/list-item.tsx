import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {PressArea, type PressAreaProps} from '../pressing/press-area';
import {Typography} from '../text/typography';

export interface ListItemProps extends Omit<PressAreaProps, 'children' | 'style' | 'onPress' | 'role'> {
  title: string;
  iconName?: IconName;
  hideBorder?: boolean;
  pathUrl?: string;
  onPress?: (pathUrl: string) => void;
}

/** A row that opens another screen. */
export const ListItem = memo<ListItemProps>(
  ({title, iconName, hideBorder = false, pathUrl = '', onPress, ...props}) => {
    const {styles, theme} = useStyles(stylesheet);
    return (
      <PressArea
        {...props}
        role="button"
        onPress={() => onPress?.(pathUrl)}
        style={({pressed}) => [styles.row, pressed && styles.pressed]}
      >
        <Typography.BodyL style={styles.title}>{title}</Typography.BodyL>
        {iconName && <Icon name={iconName} color={theme.colors.text.textSecondary} />}
        {!hideBorder && <View style={styles.border} />}
      </PressArea>
    );
  },
);

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAISB, gap: paddings.x4, padding: paddings.x8},
  pressed: {backgroundColor: colors.surface.surfaceSolidSecondary},
  title: {flexShrink: 1},
  border: {
    position: 'absolute',
    left: paddings.x12,
    right: 0,
    bottom: 0,
    height: 1,
    backgroundColor: colors.surface.surfaceSolidTertiary,
  },
}));
