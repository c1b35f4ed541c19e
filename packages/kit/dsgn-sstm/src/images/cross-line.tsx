import {memo} from 'react';
import {StyleSheet} from 'react-native';
import {Path, Svg} from '../svg/svg';

/** A line that looks hand-drawn, used to cross out an old price. It stretches to the price's width. */
export const CustomCrossComponentView = memo(() => (
  <Svg
    style={StyleSheet.absoluteFill}
    width="100%"
    height="100%"
    viewBox="0 0 49 5"
    preserveAspectRatio="none"
    aria-hidden
  >
    <Path
      d="M.86 4.23C18.63 1.68 28.84.68 48.32 1.06"
      fill="none"
      stroke="#8C959C"
      strokeWidth={1.5}
      vectorEffect="non-scaling-stroke"
    />
  </Svg>
));
