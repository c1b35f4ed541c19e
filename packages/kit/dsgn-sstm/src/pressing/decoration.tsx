import {View, type ViewProps} from 'react-native';

/** Hides a view from screen readers, touches and the keyboard. Phones ignore `inert`. */
export const inertProps = {'aria-hidden': true, pointerEvents: 'none', inert: true} as const;

/**
 * Contains a control that only shows a state. The element around it handles the presses and is read by screen
 * readers.
 */
export const Decoration = (props: ViewProps) => <View {...props} {...inertProps} />;
