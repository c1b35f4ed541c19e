import type {ListenToBackPress} from './back-press.types';

/** Apps can't override the browser's back button. */
export const listenToBackPress: ListenToBackPress = () => () => {};
