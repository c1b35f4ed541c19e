import {setLight} from '@lmco/core-theme';
import {type PropsWithChildren, useMemo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {getReaderProps} from '../pressing/reader-props';
import {ScalingArea} from '../pressing/scaling-area';

const pressedLightness = {primary: 34, secondary: 88};

export interface ContainerStyleProps {
  pressed: boolean;
  type: keyof typeof pressedLightness;
  containerColor: string;
  paddingLeft?: number;
  paddingRight?: number;
}

/** Returns the style of a pressable container, which changes its colour while it is pressed. */
export const useContainerStyle = ({
  pressed,
  type,
  containerColor,
  paddingLeft,
  paddingRight,
}: ContainerStyleProps) =>
  useMemo(
    (): ViewStyle => ({
      backgroundColor: pressed ? setLight(containerColor, pressedLightness[type]) : containerColor,
      ...(paddingLeft && {paddingLeft}),
      ...(paddingRight && {paddingRight}),
    }),
    [pressed, type, containerColor, paddingLeft, paddingRight],
  );

export interface WithAnimatedPressableActionProps extends PropsWithChildren {
  backgroundColor?: string;
  containerStyle?: StyleProp<ViewStyle>;
  onPress?: () => void;
  accessible?: boolean;
  accessibilityLabel?: string;
}

/** A container that shrinks slightly while it is pressed. */
export const WithAnimatedPressableAction = ({
  backgroundColor,
  containerStyle,
  onPress,
  accessible,
  accessibilityLabel,
  children,
}: WithAnimatedPressableActionProps) => (
  <ScalingArea
    {...getReaderProps({accessible, accessibilityLabel})}
    onPress={() => onPress?.()}
    style={[{backgroundColor}, containerStyle]}
  >
    {children}
  </ScalingArea>
);
