import type {SharedValue} from '@lmco/core-animation/views';
import {useInSight} from '@lmco/utils-views/views';
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type DetectorProps = PropsWithChildren<{
  /** Neighbours hand it over. Nobody needs it any more. */
  readonly scrollY?: SharedValue<number> | undefined;
  readonly callback: (isOnScreen: boolean) => void;
  readonly style?: StyleProp<ViewStyle>;
}>;

/** Tells when its content comes before the customer, and when it goes. */
export const VisibilityDetector = ({callback, style, children}: DetectorProps) => (
  <View {...useInSight(callback)} style={style}>
    {children}
  </View>
);
