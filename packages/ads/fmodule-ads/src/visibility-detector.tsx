import type {SharedValue} from '@lmco/core-animation/views';
import {useVisibilityChange} from '@lmco/utils-views/views';
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type DetectorProps = PropsWithChildren<{
  /** Not used any more, but still passed by some parents. */
  readonly scrollY?: SharedValue<number> | undefined;
  readonly callback: (isOnScreen: boolean) => void;
  readonly style?: StyleProp<ViewStyle>;
}>;

/** Calls `callback` when its content becomes visible or hidden. */
export const VisibilityDetector = ({callback, style, children}: DetectorProps) => (
  <View {...useVisibilityChange(callback)} style={style}>
    {children}
  </View>
);
