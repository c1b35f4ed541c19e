import type {ViewStyle} from 'react-native';

/** Browsers else let a quick swipe run past several photos. */
export const pageStop = {scrollSnapAlign: 'start', scrollSnapStop: 'always'} as ViewStyle;
