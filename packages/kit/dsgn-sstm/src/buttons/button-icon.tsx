import {createStyleSheet, EPaddings, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {getIconSize, type IconSizeClass} from '../icons/size';

export type IconPosition = 'left' | 'right';

export interface ButtonIconProps {
  hasTitle: boolean;
  iconName: IconName;
  iconColor?: string;
  position?: IconPosition;
  /** By default, the size that the icon was designed for. */
  iconSize?: IconSizeClass | number;
  /** Space between the icon and the title. */
  spacing?: number;
}

/** The icon of a button, next to its title or alone. */
export const ButtonIcon = memo<ButtonIconProps>(
  ({
    hasTitle,
    iconName,
    iconColor,
    position = 'left',
    iconSize = getIconSize(iconName),
    spacing = EPaddings.x4,
  }) => {
    const {styles} = useStyles(stylesheet);
    return (
      <View style={[styles.container, hasTitle && styles[position](spacing)]}>
        <Icon name={iconName} color={iconColor} size={iconSize} />
      </View>
    );
  },
);

const stylesheet = createStyleSheet({
  container: {alignItems: 'center', justifyContent: 'center'},
  left: (spacing: number) => ({paddingRight: spacing}),
  right: (spacing: number) => ({paddingLeft: spacing}),
});
