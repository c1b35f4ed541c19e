import type {ReactNode} from 'react';

// Awaits its feature: the bonus programme and the subscription. Until then the profile has no rows of theirs.

export const LxOru = (): ReactNode => null;

/** Tells that the profile is linked to the owner group's ID. */
export const LxOruEntryPointView = (): ReactNode => null;
