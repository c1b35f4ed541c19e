import type {HoldBelow} from './hold-below.types';

/** The cover says so itself, by `accessibilityViewIsModal`. */
export const holdBelow: HoldBelow = () => undefined;
