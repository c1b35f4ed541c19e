import type {KeyboardEvent, MouseEvent} from 'react';
import {
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import type {QuickPressable as Type} from './quick-pressable.types';

/** Who asks for one of them follows the finger, the mouse or the keys. */
const followed = [
  'onPressIn',
  'onPressOut',
  'onPressMove',
  'onLongPress',
  'onHoverIn',
  'onHoverOut',
  'onKeyDown',
  'onContextMenu',
] as const;

/** The browser itself has Enter and the space bar press a button, and nothing else. */
const isQuick = (props: PressableProps): boolean =>
  props.role === 'button' &&
  typeof props.style !== 'function' &&
  typeof props.children !== 'function' &&
  followed.every(name => (props as Record<string, unknown>)[name] === undefined);

// A card beneath the button isn't pressed with it.
const claim = () => true;
const refuse = (event: GestureResponderEvent) => {
  event.stopPropagation();
  return false;
};
const keepKeys = (event: KeyboardEvent) => {
  if (event.key === 'Enter' || event.key === ' ') event.stopPropagation();
};

export const QuickPressable: Type = props => {
  if (!isQuick(props)) return <Pressable {...props} />;
  const {onPress, disabled, style, tabIndex = disabled ? -1 : 0, ...rest} = props;
  const ofBrowser = {
    onClick: (event: MouseEvent) => {
      event.stopPropagation();
      if (!disabled && !event.altKey) onPress?.(event as never);
    },
    onKeyDown: keepKeys,
  };
  return (
    <View
      {...(rest as ViewProps)}
      {...ofBrowser}
      aria-disabled={disabled ?? undefined}
      onStartShouldSetResponder={disabled ? refuse : claim}
      tabIndex={tabIndex}
      style={[disabled ? styles.closed : styles.open, style as ViewStyle]}
    />
  );
};

const styles = StyleSheet.create({
  open: {cursor: 'pointer', touchAction: 'manipulation'} as ViewStyle,
  closed: {pointerEvents: 'box-none'},
});
