/**
 * Calls the handler when the phone's back button is pressed, until the returned function is called. The
 * newest listener is called first. If it returns true, all other listeners and the navigation ignore the
 * press.
 */
export type ListenToBackPress = (handler: () => boolean) => () => void;
