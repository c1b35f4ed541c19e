import type {ViewProps} from 'react-native';

/**
 * Keeps its content above the on-screen keyboard. The content itself must leave space for the system bar at the bottom,
 * as `BottomBar` does.
 */
export type KeyboardAvoiderProps = ViewProps;
