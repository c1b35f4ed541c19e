/**
 * Hears the phone's back button until the returned function is called. The newest listener hears it first; one that
 * answers true keeps the press from all others and from the navigation.
 */
export type ListenToBackPress = (handler: () => boolean) => () => void;
