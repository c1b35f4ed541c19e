import {useState} from 'react';
import {Pressable, type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {motion} from '../motion/motion';
import {makePressArea, type PressAreaProps} from './press-area';

export const PRESSED_SCALE = 0.97;

const Area = makePressArea(motion.withStyleTransition(Pressable, ['transform'], 120));

export interface ScalingAreaProps extends Omit<PressAreaProps, 'style'> {
  style?: StyleProp<ViewStyle>;
}

/** A press area that shrinks slightly while it is pressed. For cards and banners. */
export const ScalingArea = ({style, onPressIn, onPressOut, ...props}: ScalingAreaProps) => {
  const [isPressed, setIsPressed] = useState(false);
  return (
    <Area
      {...props}
      onPressIn={event => {
        setIsPressed(true);
        onPressIn?.(event);
      }}
      onPressOut={event => {
        setIsPressed(false);
        onPressOut?.(event);
      }}
      style={[style, isPressed && styles.pressed]}
    />
  );
};

const styles = StyleSheet.create({pressed: {transform: [{scale: PRESSED_SCALE}]}});
