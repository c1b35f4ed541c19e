import type {ReactNode} from 'react';

// Awaits its feature: fmodule-lx-oru itself. Until then the profile says nothing of bonuses and the subscription.

export const LxOru = (): ReactNode => null;

/** Tells that the profile is linked to the owner group's ID. */
export const LxOruEntryPointView = (): ReactNode => null;
