import type {View} from 'react-native';

/** Moves the screen reader's focus to a view. */
export type FocusScreenReader = (view: View) => void;
