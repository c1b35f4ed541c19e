import {Platform} from 'react-native';

/** In the browser neither holds; what the product itself does there, `env.platform` says. */
export const IS_ANDROID = Platform.OS === 'android';
export const IS_IOS = Platform.OS === 'ios';

export const TIME_FORMAT = 'HH:mm';

/** Without it a time of the server is the wall-clock time of the place, to be read as local time. */
export const ISO_TIMEZONE = /Z|\+.*/;

/** An item of a list counts as seen once nearly all of it stood still for a moment. */
export const standardViewabilityConfig = {
  minimumViewTime: 100,
  itemVisiblePercentThreshold: 95,
} as const;

export const TWO_LEVELS_CATALOGUE = 2;
