import type {ListenToBackPress} from './back-press.types';

/** The browser's back button can't be taken from the customer. */
export const listenToBackPress: ListenToBackPress = () => () => {};
