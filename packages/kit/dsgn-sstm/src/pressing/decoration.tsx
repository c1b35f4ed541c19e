import {View, type ViewProps} from 'react-native';

/** Keeps readers, fingers and a browser's keyboard out; phones don't know the last field. */
export const outOfReach = {'aria-hidden': true, pointerEvents: 'none', inert: true} as const;

/** Holds a control that only shows a state: what stands around it is read and takes the presses. */
export const Decoration = (props: ViewProps) => <View {...props} {...outOfReach} />;
