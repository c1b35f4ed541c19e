/*
 * Puts its children in a rounded box that hands presses to ScalingArea and takes its shadow from a
 * preset. Only the corner radius is fixed here, so the background and padding must come from the
 * children.
 */
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import type {PropsWithChildren} from 'react';
import {ScalingArea} from '../pressing/scaling-area';
import {type ShadowPreset, useShadowStyle} from '../tokens/shadows';

export interface PushPressableProps extends PropsWithChildren {
  onPress?: () => void;
  shadow?: ShadowPreset;
}

/** Shows its content with a shadow and makes it pressable. */
export const PushPressable = ({onPress, shadow, children}: PushPressableProps) => {
  const {styles} = useStyles(stylesheet);
  const shadowStyle = useShadowStyle(shadow);
  return (
    <ScalingArea style={[styles.box, shadowStyle]} onPress={() => onPress?.()}>
      {children}
    </ScalingArea>
  );
};

/**
 * The shadow style follows this one in the list and wins where both set the same key.
 */
const stylesheet = createStyleSheet(({roundings}) => ({box: {borderRadius: roundings.x8}}));
