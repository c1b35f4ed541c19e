import type {SharedValue} from '@lmco/core-animation/views';
import {useIsComponentOnScreenScrollReaction} from '@lmco/utils-views/views';
import type {PropsWithChildren} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';

type DetectorProps = PropsWithChildren<{
  /** How far the page around it is scrolled. */
  readonly scrollY: SharedValue<number>;
  readonly callback: (isOnScreen: boolean) => void;
  readonly style?: StyleProp<ViewStyle>;
}>;

/** Tells when its content scrolls into sight, and out of it. */
export const VisibilityDetector = ({scrollY, callback, style, children}: DetectorProps) => (
  <View
    {...useIsComponentOnScreenScrollReaction({scrollY, onChange: callback, needToMeasureInWindow: true})}
    style={style}
  >
    {children}
  </View>
);
