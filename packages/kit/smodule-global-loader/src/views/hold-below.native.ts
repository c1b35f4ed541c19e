import type {HoldBelow, HoldKeys} from './hold-below.types';

/** The cover says so itself, by `accessibilityViewIsModal`. */
export const holdBelow: HoldBelow = () => undefined;
export const holdKeys: HoldKeys = () => undefined;
