import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import type {AccessibilityProps} from 'react-native';
import {OlderIcon} from '../icons/icon';
import type {OlderIconName} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {Colors, ESize} from '../tokens/older-kit';

export interface OlderBaseRoundButtonProps extends PropsWithChildren, AccessibilityProps {
  diameter?: number;
  backgroundColor?: string;
  onPress?: () => void;
  testID?: string;
}

export const OlderBaseRoundButton = ({
  diameter = ESize.s40,
  backgroundColor = Colors.white,
  onPress,
  children,
  ...props
}: OlderBaseRoundButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressArea
      {...props}
      drawnHeight={diameter}
      onPress={() => onPress?.()}
      style={({pressed}) => [styles.circle(diameter, backgroundColor), pressed && styles.pressed]}
    >
      {children}
    </PressArea>
  );
};

export interface RoundButtonProps extends Omit<OlderBaseRoundButtonProps, 'children'> {
  icon: OlderIconName;
  iconColor?: string;
  iconSize?: number;
  iconOpacity?: number;
}

export const RoundButton = ({
  icon,
  iconColor,
  iconSize = ESize.s24,
  iconOpacity,
  ...props
}: RoundButtonProps) => (
  <OlderBaseRoundButton {...props}>
    <OlderIcon name={icon} color={iconColor} size={iconSize} opacity={iconOpacity} />
  </OlderBaseRoundButton>
);

const stylesheet = createStyleSheet({
  circle: (diameter: number, backgroundColor: string) => ({
    width: diameter,
    height: diameter,
    borderRadius: diameter / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor,
  }),
  pressed: {opacity: 0.6},
});
