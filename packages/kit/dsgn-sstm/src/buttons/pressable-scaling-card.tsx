/*
 * Passes its children and look to a ScalingArea, and wraps onPress so that the callback is
 * optional and receives no arguments.
 */
import type {PropsWithChildren} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {ScalingArea} from '../pressing/scaling-area';

export interface PressableScalingCardProps extends PropsWithChildren {
  /** Defines the complete look of the card. */
  style?: StyleProp<ViewStyle>;
  onPress?: () => void;
  testID?: string | undefined;
}

export const PressableScalingCard = ({onPress, ...props}: PressableScalingCardProps) => (
  <ScalingArea {...props} onPress={() => onPress?.()} />
);
