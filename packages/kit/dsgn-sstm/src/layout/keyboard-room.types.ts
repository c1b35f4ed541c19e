import type {ViewProps} from 'react-native';

/** Keeps its content above the on-screen keyboard. */
export type KeyboardAvoiderProps = ViewProps;
