import {View, type ViewProps} from 'react-native';

/** Keeps a browser's keyboard out too; phones don't know it. */
const inert = {inert: true};

/** Holds a control that only shows a state: what stands around it is read and takes the presses. */
export const Decoration = (props: ViewProps) => (
  <View {...props} {...inert} aria-hidden pointerEvents="none" />
);
