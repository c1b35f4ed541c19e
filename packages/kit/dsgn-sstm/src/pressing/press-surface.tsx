import {type PropsWithChildren, useState} from 'react';
import {Pressable, type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {motion} from '../motion/motion';
import {useIsFormSaving} from './lock-while-saving';
import {PressArea, type PressAreaProps} from './press-area';
import {PRESSED_SCALE} from './scaling-area';

const Frame = motion.withStyleTransition(Pressable, ['transform', 'backgroundColor'], 140);

export interface PressSurfaceProps extends PropsWithChildren {
  /** If missing, the surface isn't pressable. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

/**
 * A card that can be pressed anywhere outside the buttons that it contains. Screen readers and the keyboard
 * can't use a button inside another one, so they press the card's `PressLabel`.
 */
export const PressSurface = ({onPress, style, ...props}: PressSurfaceProps) => {
  const [isPressed, setIsPressed] = useState(false);
  const isFormSaving = useIsFormSaving();
  return onPress ? (
    <Frame
      {...props}
      accessible={false}
      tabIndex={-1}
      onPress={isFormSaving ? undefined : () => onPress()}
      onPressIn={() => setIsPressed(true)}
      onPressOut={() => setIsPressed(false)}
      style={[style, isPressed && styles.pressed]}
    />
  ) : (
    <View {...props} style={style} />
  );
};

export interface PressLabelProps extends Omit<PressAreaProps, 'onPress' | 'style'> {
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The title of a `PressSurface`. */
export const PressLabel = ({onPress, children, ...props}: PressLabelProps) =>
  onPress ? (
    <PressArea {...props} onPress={() => onPress()} pointerEvents="none">
      {children}
    </PressArea>
  ) : (
    <View style={props.style}>{children as PropsWithChildren['children']}</View>
  );

const styles = StyleSheet.create({pressed: {transform: [{scale: PRESSED_SCALE}]}});
