import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {useRef} from 'react';
import {View} from 'react-native';
import {OlderIcon} from '../icons/icon';
import type {OlderIconName} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {Colors, ERounding, ESize} from '../tokens/older-kit';

export interface InputGestureBtnProps {
  icon: OlderIconName;
  iconSize?: number;
  color?: string;
  onPress?: () => void;
  /**
   * `onActivated` is called when the touch starts, `onCanceled` if it ends without a press, `onEnded` if it
   * ends with one.
   */
  onActivated?: () => void;
  onCanceled?: () => void;
  onEnded?: () => void;
  testID?: string;
  accessibilityLabel?: string;
}

/** The icon button of older modals, without a background. */
export const InputGestureBtn = ({
  icon,
  iconSize = ESize.s24,
  color = Colors.black200,
  onPress,
  onActivated,
  onCanceled,
  onEnded,
  testID,
  accessibilityLabel,
}: InputGestureBtnProps) => {
  const {styles} = useStyles(stylesheet);
  const isPress = useRef(false);
  return (
    <PressArea
      testID={testID}
      aria-label={accessibilityLabel}
      drawnHeight={ESize.s24}
      android_ripple={{color: Colors.black300, borderless: true}}
      onPressIn={() => {
        isPress.current = false;
        onActivated?.();
      }}
      onPressOut={() => {
        // `onPress` is called either before this or right after it.
        setTimeout(() => {
          if (!isPress.current) onCanceled?.();
        });
      }}
      onPress={() => {
        isPress.current = true;
        onEnded?.();
        onPress?.();
      }}
    >
      {({pressed}) => (
        <View style={[styles.box, pressed && styles.pressed]}>
          <OlderIcon name={icon} color={color} size={iconSize} />
        </View>
      )}
    </PressArea>
  );
};

const stylesheet = createStyleSheet({
  box: {
    width: ESize.s24,
    height: ESize.s24,
    borderRadius: ERounding.r8,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: {opacity: 0},
});
