import type {BlockContentBelow, BlockKeyboard} from './hold-below.types';

/** `accessibilityViewIsModal` on the cover does this on phones. */
export const blockContentBelow: BlockContentBelow = () => undefined;
export const blockKeyboard: BlockKeyboard = () => undefined;
