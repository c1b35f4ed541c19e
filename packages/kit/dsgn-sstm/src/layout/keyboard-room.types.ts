import type {ViewProps} from 'react-native';

/** Keeps what it holds above the on-screen keyboard. */
export type KeyboardRoomProps = ViewProps;
