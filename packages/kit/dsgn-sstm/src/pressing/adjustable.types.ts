import type {ViewProps} from 'react-native';

/** For a control with a value that a screen reader or the arrow keys move by one step. */
export type Adjustable = (move: (direction: 1 | -1) => void) => ViewProps;
