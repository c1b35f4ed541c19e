import type {View} from 'react-native';

/** Moves the screen reader to a view. */
export type FocusReader = (view: View) => void;
