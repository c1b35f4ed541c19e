import type {HoldBelow, HoldKeys} from './hold-below.types';

/** `accessibilityViewIsModal` on the cover does this on phones. */
export const holdBelow: HoldBelow = () => undefined;
export const holdKeys: HoldKeys = () => undefined;
