import type {View} from 'react-native';

/** Moves the screen reader's focus to a view. */
export type FocusReader = (view: View) => void;
