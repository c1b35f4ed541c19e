import {Platform} from 'react-native';

/** Both are false in a browser. Use `env.platform` to know which version of the app runs there. */
export const IS_ANDROID = Platform.OS === 'android';
export const IS_IOS = Platform.OS === 'ios';

export const TIME_FORMAT = 'HH:mm';

/** A server time without a time zone is local time at the store or address. */
export const ISO_TIMEZONE = /Z|\+.*/;

/** A list item counts as viewed when 95% of it has been visible for 100 ms. */
export const standardViewabilityConfig = {
  minimumViewTime: 100,
  itemVisiblePercentThreshold: 95,
} as const;

export const TWO_LEVELS_CATALOGUE = 2;
