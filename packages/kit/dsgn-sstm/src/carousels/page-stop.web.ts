import type {ViewStyle} from 'react-native';

/** Otherwise a quick swipe in a browser would skip several photos. */
export const pageStop = {scrollSnapAlign: 'start', scrollSnapStop: 'always'} as ViewStyle;
