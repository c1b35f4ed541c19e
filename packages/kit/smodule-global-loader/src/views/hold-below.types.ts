import type {View} from 'react-native';

/**
 * Makes everything below the cover inert, also for the keyboard and screen readers, until the returned
 * function is called.
 */
export type BlockContentBelow = (cover: View | null) => (() => void) | undefined;

/** Blocks only the keyboard, for the whole page, until the returned function is called. */
export type BlockKeyboard = () => (() => void) | undefined;
