import type {ViewProps} from 'react-native';

/** Props for a control whose value can be changed step by step with a screen reader or the arrow keys. */
export type Adjustable = (move: (direction: 1 | -1) => void) => ViewProps;
