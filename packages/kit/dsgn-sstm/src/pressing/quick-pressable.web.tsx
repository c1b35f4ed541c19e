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

/** With any of these props, a full `Pressable` is needed. */
const unsupportedProps = [
  'onPressIn',
  'onPressOut',
  'onPressMove',
  'onLongPress',
  'onHoverIn',
  'onHoverOut',
  'onKeyDown',
  'onContextMenu',
] as const;

/** Browsers handle Enter and the space bar only for real buttons. */
const canRenderFast = (props: PressableProps): boolean =>
  props.role === 'button' &&
  typeof props.style !== 'function' &&
  typeof props.children !== 'function' &&
  unsupportedProps.every(name => (props as Record<string, unknown>)[name] === undefined);

// Prevents a press on the button from pressing the card below it.
const claim = () => true;
const ignoreTouch = (event: GestureResponderEvent) => {
  event.stopPropagation();
  return false;
};
const stopKeyPropagation = (event: KeyboardEvent) => {
  if (event.key === 'Enter' || event.key === ' ') event.stopPropagation();
};

export const QuickPressable: Type = props => {
  if (!canRenderFast(props)) return <Pressable {...props} />;
  const {onPress, disabled, style, tabIndex = disabled ? -1 : 0, ...rest} = props;
  const browserHandlers = {
    onClick: (event: MouseEvent) => {
      event.stopPropagation();
      if (!disabled && !event.altKey) onPress?.(event as never);
    },
    onKeyDown: stopKeyPropagation,
  };
  return (
    <View
      {...(rest as ViewProps)}
      {...browserHandlers}
      aria-disabled={disabled ?? undefined}
      onStartShouldSetResponder={disabled ? ignoreTouch : claim}
      tabIndex={tabIndex}
      style={[disabled ? styles.closed : styles.open, style as ViewStyle]}
    />
  );
};

const styles = StyleSheet.create({
  open: {cursor: 'pointer', touchAction: 'manipulation'} as ViewStyle,
  closed: {pointerEvents: 'box-none'},
});
